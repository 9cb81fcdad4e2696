/*
 * Draws channel members as rows with their presence and, where controls are given, a role menu.
 * MemberRows looks up presence for the whole group once and hands each row just its own status.
 * MemberRow is memoized, which saves work only while member and controls keep their identity
 * between renders. A controls object built anew each time would redraw every row.
 */
import { memo } from "react";
import type { ChannelMember, ChannelRole } from "../../contracts/conversations";
import type { PresenceStatus } from "../../contracts/presence";
import { useTranslate } from "../../language/useTranslate";
import { PersonRow } from "../../ui/PersonRow";
import { ChannelMemberRoleMenu } from "../channels/ChannelMemberRoleMenu";
import { useOpenProfile } from "../profile/useOpenProfile";
import { usePresence } from "./usePresence";

/** What the person may change about the members at hand. */
export interface MemberControls {
  canManageMembers: boolean;
  canManageRoles: boolean;
  isBusy: (userId: string) => boolean;
  /**
   * Undefined means that nothing stands in the way; a string, even an empty one, disables the menu
   * and is passed to it as the reason.
   */
  findBlockReason: (member: ChannelMember) => string | undefined;
  onChangeRole: (member: ChannelMember, role: ChannelRole) => void;
  onRemove: (member: ChannelMember) => void;
}

interface MemberRowsProps {
  members: readonly ChannelMember[];
  /** Without them the rows only tell who is who. */
  controls: MemberControls | undefined;
}

/** Up to 100 members that stand together; each row is drawn again only when its own person changes. */
export function MemberRows({ members, ...row }: MemberRowsProps) {
  const presence = usePresence(members.map(({ user }) => user.id));
  return members.map((member) => (
    <MemberRow key={member.user.id} member={member} presence={presence[member.user.id]} {...row} />
  ));
}

interface MemberRowProps extends Omit<MemberRowsProps, "members"> {
  member: ChannelMember;
  presence: PresenceStatus | undefined;
}

const MemberRow = memo(function MemberRow({ member, presence, controls }: MemberRowProps) {
  const t = useTranslate();
  const openProfile = useOpenProfile();
  const { user, role } = member;
  // A manager can be removed only by someone who also manages roles. With canManageMembers true
  // and canManageRoles false, a plain member is removable and a manager is not. The manager tag
  // appears only when there are no controls.
  const isManager = role === "manager";
  const blockReason = controls?.findBlockReason(member);
  return (
    <PersonRow
      person={user}
      presence={presence}
      tag={isManager && !controls ? t("채널 관리자") : undefined}
      title={`${user.displayName} · ${t("프로필 보기")}`}
      onPress={openProfile}
      trailing={
        controls && (
          <ChannelMemberRoleMenu
            member={member}
            canChangeRole={controls.canManageRoles}
            canRemove={controls.canManageMembers && (!isManager || controls.canManageRoles)}
            disabled={controls.isBusy(user.id) || blockReason !== undefined}
            disabledReason={blockReason}
            onChangeRole={(next) => controls.onChangeRole(member, next)}
            onRemove={() => controls.onRemove(member)}
          />
        )
      }
    />
  );
});

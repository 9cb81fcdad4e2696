/*
 * Lists a channel's members with a local search, and lets those with the rights add people, change
 * roles and remove members. Requests go to the parent's onChange under the id of the person
 * concerned, and isBusy with that id locks the matching row while the others stay usable. The list
 * is not changed here: it follows the management prop. An archived channel can be read and
 * searched, but not changed.
 */
import { useState } from "react";
import { addChannelMember, removeChannelMember, updateChannelMemberRole } from "../../api/conversations";
import type { ChannelManagement, ChannelMember } from "../../contracts/conversations";
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { EmptyState } from "../../ui/EmptyState";
import { LongList } from "../../ui/LongList";
import { PersonRow } from "../../ui/PersonRow";
import { SearchField } from "../../ui/SearchField";
import { useKeptFocus } from "../../ui/useKeptFocus";
import { ChannelMemberRoleMenu } from "./ChannelMemberRoleMenu";
import { ManagementSection } from "./ManagementSection";
import { MemberAddingRow } from "./MemberAddingRow";

interface ManagedMembersProps {
  management: ChannelManagement;
  /**
   * Asked with a user id for a single row, and without one for keeping the focus.
   */
  isBusy: (what?: string) => boolean;
  onChange: (what: string, request: () => Promise<ChannelManagement>) => void;
}

/** The people of a channel with their roles, to add to, change and remove from. */
export function ManagedMembers({
  management: { channel, members, availableUsers },
  isBusy,
  onChange,
}: ManagedMembersProps) {
  const t = useTranslate();
  const { userId } = useCore();
  const [query, setQuery] = useState("");
  useKeptFocus(isBusy());
  // A right that the channel does not mention counts as not granted.
  const { id: channelId, canManageMembers = false, canManageRoles = false } = channel;
  const isArchived = channel.archivedAt !== null;
  // Both languages lower letters alike, and without their rules it takes a tenth of the time.
  const wanted = query.trim().toLowerCase();
  // An empty query is contained in every text and so shows everyone. Name and id are searched as
  // one text: "Kim" with id "u1" is found by "kim", "u1" and also "kim u".
  const found = members.filter(({ user }) => `${user.displayName} ${user.id}`.toLowerCase().includes(wanted));

  // Removing takes canManageMembers, and for a manager canManageRoles as well; otherwise someone
  // without a say over roles could still get rid of a manager.
  const drawMember = (member: ChannelMember) => {
    const { user, role } = member;
    // Locks the person's own row, so nobody can give up their role or remove themselves from this
    // list.
    const isSelf = user.id === userId;
    return (
      <PersonRow
        key={user.id}
        person={user}
        detail={isSelf ? t("나") : user.id}
        trailing={
          <ChannelMemberRoleMenu
            member={member}
            canChangeRole={canManageRoles}
            canRemove={canManageMembers && (role !== "manager" || canManageRoles)}
            disabled={isBusy(user.id) || isArchived || isSelf}
            onChangeRole={(next) =>
              onChange(user.id, () => updateChannelMemberRole(channelId, user.id, next))
            }
            onRemove={() => onChange(user.id, () => removeChannelMember(channelId, user.id))}
          />
        }
      />
    );
  };

  return (
    <ManagementSection
      title={t("채널 구성원")}
      description={t("구성원을 추가하고 채널 관리자 권한을 지정합니다.")}
      mark={String(members.length)}
    >
      {canManageMembers && !isArchived && (
        <MemberAddingRow
          people={availableUsers}
          canManageRoles={canManageRoles}
          isBusy={isBusy}
          onAdd={(userId, role) => onChange(userId, () => addChannelMember(channelId, userId, role))}
        />
      )}
      <SearchField label={t("구성원 검색")} value={query} onChange={setQuery} found={found.length} />
      <div>
        {found.length === 0 && <EmptyState icon="search" title={t("검색 결과가 없습니다.")} />}
        <LongList rows={found}>{(part) => part.map(drawMember)}</LongList>
      </div>
    </ManagementSection>
  );
}

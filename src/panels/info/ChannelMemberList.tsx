/*
 * Draws the members of a channel in two modes. Normally it is one long list; while managing, the
 * rows are split into managers and members and get controls for roles and removal. Loading,
 * changes, errors and the mode itself belong to the members object passed in, so this component
 * only turns them into controls and text. Both modes draw their rows through the same function.
 */
import "./ChannelMemberList.css";
import type { ReactNode } from "react";
import type { Channel, ChannelMember } from "../../contracts/conversations";
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { LoadState } from "../../ui/LoadState";
import { LongList } from "../../ui/LongList";
import { type MemberControls, MemberRows } from "./MemberRows";
import { findBlockReason } from "./member-changes";
import type { ChannelMembers } from "./useChannelMembers";

interface ChannelMemberListProps {
  channel: Channel;
  members: ChannelMembers;
}

/** Everybody in a channel, and for those who may the ways to change who that is. */
export function ChannelMemberList({ channel, members }: ChannelMemberListProps) {
  // A channel that lacks these flags counts as one where the person may do neither.
  const { canManageMembers = false, canManageRoles = false } = channel;
  const { userId } = useCore();
  const t = useTranslate();
  const { rows, isManaging } = members;
  // Empty until the rows have loaded. Besides filling the first group, its length is what the
  // check for blocked changes gets as the number of managers.
  const managers = rows?.filter(({ role }) => role === "manager") ?? [];
  const controls: MemberControls = {
    canManageMembers,
    canManageRoles,
    isBusy: members.isBusy,
    // The call inside reaches the imported function, not this method, as a method in an object
    // literal adds no name to the scope. A missing reason is passed on as it is; a found one is
    // translated first.
    findBlockReason(member) {
      const reason = findBlockReason(member, userId, managers.length);
      return reason && t(reason);
    },
    onChangeRole: ({ user }, role) => void members.changeRole(user.id, role),
    onRemove({ user }) {
      // The question carries a name, so it cannot be looked up as a fixed text and brings its
      // English along.
      const question = t(
        `${user.displayName} 님을 이 채널에서 제거하시겠습니까?`,
        `Remove ${user.displayName} from this channel?`,
      );
      // Declining leaves everything as it was; the removal starts after a yes.
      if (confirm(question)) void members.remove(user.id);
    },
  };
  // Leaving controls undefined outside managing gives plain rows. LongList calls this with the
  // part of the rows it wants drawn.
  const drawRows = (part: readonly ChannelMember[]) => (
    <MemberRows members={part} controls={isManaging ? controls : undefined} />
  );

  // The toolbar depends on mayChange, while the invite button needs canManageMembers as well, so
  // someone who may change just the roles sees the manage button alone.
  return (
    <>
      {members.mayChange && (
        <div className="channel-member-list-toolbar">
          {isManaging ? (
            <>
              <strong>{t("구성원 관리")}</strong>
              <Button small onClick={members.stopManaging}>
                {t("완료")}
              </Button>
            </>
          ) : (
            <>
              <Button kind="quiet" small icon="settings" onClick={members.startManaging}>
                {t("관리", "Manage")}
              </Button>
              {canManageMembers && (
                <Button kind="quiet" small icon="person-plus" onClick={members.invite}>
                  {t("구성원 추가")}
                </Button>
              )}
            </>
          )}
        </div>
      )}
      {members.error && <Callout kind="danger">{members.error}</Callout>}
      <LoadState
        data={rows}
        error={members.hasFailed ? t("구성원 목록을 불러오지 못했습니다.") : undefined}
        onRetry={members.reload}
        loading={t("구성원을 불러오는 중…")}
        shape="people"
      >
        {(all) =>
          isManaging ? (
            <>
              <MemberGroup name={t("채널 관리자")} members={managers} drawRows={drawRows} />
              <MemberGroup
                name={t("구성원")}
                members={all.filter(({ role }) => role === "member")}
                drawRows={drawRows}
              />
            </>
          ) : (
            <LongList rows={all}>{drawRows}</LongList>
          )
        }
      </LoadState>
    </>
  );
}

interface MemberGroupProps {
  /**
   * Serves both as the visible heading and as the section's accessible name.
   */
  name: string;
  members: readonly ChannelMember[];
  drawRows: (part: readonly ChannelMember[]) => ReactNode;
}

function MemberGroup({ name, members, drawRows }: MemberGroupProps) {
  // An empty group draws nothing, which avoids a heading with a count of 0.
  if (members.length === 0) return null;
  return (
    <section className="channel-member-list-group" aria-label={name}>
      <h3 className="channel-member-list-heading">
        {name} <span>{members.length}</span>
      </h3>
      <LongList rows={members}>{drawRows}</LongList>
    </section>
  );
}

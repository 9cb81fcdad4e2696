/*
 * Lists the members of one channel in a card and lets an administrator add them, remove them and
 * change their roles. These three kinds of change go through `change`, which sends the request,
 * corrects the loaded rows in place and then has the caller refresh the channel's summary. The
 * search text belongs to the caller, while the rows belong to the paged list here. What is busy is
 * kept by the shared `action`, under keys that name both the channel and the person.
 */
import { useState } from "react";
import {
  addAdminChannelMember,
  listAdminChannelMemberCandidates,
  listAdminChannelMembers,
  removeAdminChannelMember,
  updateAdminChannelMemberRole,
} from "../../../api/console/channels";
import { makeOnce, removeOnce } from "../../../api/unanswered";
import type { AdminChannel } from "../../../contracts/console/channels";
import type { ChannelMember, ChannelMemberUser, ChannelRole } from "../../../contracts/conversations";
import type { KnownText } from "../../../language/texts";
import { useTranslate } from "../../../language/useTranslate";
import { isNamed } from "../../../lib/find-meant";
import { uniqueBy } from "../../../lib/unique-by";
import { ActionButton } from "../../../ui/ActionButton";
import { LoadFailure } from "../../../ui/LoadFailure";
import { MoreRows } from "../../../ui/MoreRows";
import { SearchField } from "../../../ui/SearchField";
import { usePagedList } from "../../../ui/usePagedList";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleTable } from "../../frame/ConsoleTable";
import type { ConsoleAction } from "../../frame/useConsoleAction";
import { useEarlierChanges } from "../../frame/useEarlierChanges";
import { useSettled } from "../../frame/useSettled";
import { AddChannelMember } from "./AddChannelMember";
import { ChannelRoleSelect } from "./ChannelRoleSelect";

/**
 * Handed to `run` as `codes`, beside an `otherwise` text for failures that are not listed here.
 */
const refusals: Readonly<Record<string, KnownText>> = {
  CHANNEL_REQUIRES_MANAGER: "채널에는 최소 한 명의 채널 관리자가 필요합니다.",
  CHANNEL_ARCHIVED: "보관된 채널은 복원한 뒤 구성원을 변경할 수 있습니다.",
  BOT_MANAGER_FORBIDDEN: "봇 계정에는 채널 관리자 권한을 부여할 수 없습니다.",
};

interface ChannelMembersProps {
  channel: AdminChannel;
  action: ConsoleAction;
  /** What the members are searched for stays from one channel to the next. */
  search: readonly [string, (text: string) => void];
  /** The members have changed: the channel's own record tells how many there are. */
  onChanged: () => Promise<void>;
}

export function ChannelMembers({
  channel,
  action: { run, busy, isBusy, object },
  search: [text, setText],
  onChanged,
}: ChannelMembersProps) {
  const t = useTranslate();
  const { id, archivedAt } = channel;
  // Goes up after each attempt, failed ones too, and is the `scope` of the add form, because who
  // can still be added depends on who is in the channel by now.
  const [changes, setChanges] = useState(0);
  // Trimmed before it settles, so "kim" and "kim " are one query and a typed space starts no new
  // search.
  const query = useSettled(text.trim(), 200);
  const list = usePagedList(query, async (cursor) => {
    // The first page has no cursor, and the field is then left out altogether instead of being
    // sent empty.
    const options = { query, limit: 100, ...(cursor && { cursor }) };
    const { members, nextCursor } = await listAdminChannelMembers(id, options);
    return { rows: members, nextCursor };
  });
  useEarlierChanges(busy, list.refresh);
  // Whoever was just added stands first, and comes once more with the page on which the server lists them.
  const members = uniqueBy(list.rows, ({ user }) => user.id);

  // With the channel in the key, a change to the same person in another channel does not lock the
  // row here. The summary refresh puts a word where the user id would be: channel c9 gives "c9 u1"
  // for a user u1 and "c9 summary" for the refresh.
  const keyOf = (userId: string) => `${id} ${userId}`;
  /** `wanted` is what the person is in the channel then; nothing once they are out of it. */
  const change = async (
    user: ChannelMemberUser,
    wanted: ChannelRole | undefined,
    request: () => Promise<unknown>,
  ) => {
    const { id: userId, displayName } = user;
    // Asks the server how things stand. The search goes by display name, but the match goes by id,
    // since two people can share a name. A role equal to `wanted` gives true, and anything else
    // gives undefined instead of false. For a removal `wanted` is undefined, and so is the role of
    // somebody the search no longer returns, so the same comparison serves there.
    const findDone = async () => {
      const found = await listAdminChannelMembers(id, { query: displayName, limit: 100 });
      return found.members.find(({ user }) => user.id === userId)?.role === wanted || undefined;
    };
    // Both helpers get the request together with a way to look up its outcome. `removeOnce` is
    // given a plain boolean, hence the comparison with true. The key at the end marks only this
    // person as busy.
    const isDone = await run(
      () =>
        wanted ? makeOnce(request, findDone) : removeOnce(request, async () => (await findDone()) === true),
      {
        of: `#${channel.displayName} · ${displayName}`,
        codes: refusals,
        otherwise: "채널 구성원을 변경하지 못했습니다.",
      },
      keyOf(userId),
    );
    // Somebody else may have been first.
    if (!isDone) list.refresh();
    else {
      // Corrects the loaded pages without fetching them again. From [A, B], removing A leaves [B],
      // adding C gives [C, A, B], and a new role for B keeps B in second place.
      list.updateRows((rows) => {
        const isMeant = (row: ChannelMember) => row.user.id === userId;
        if (!wanted) return rows.filter((row) => !isMeant(row));
        // Somebody who is listed already must not be put in front as well; they fall through to
        // the last line and only get the new role.
        if (!rows.some(isMeant)) return [{ user, role: wanted }, ...rows];
        return rows.map((row) => (isMeant(row) ? { ...row, role: wanted } : row));
      });
    }
    // Counted after a failure as well: a refused addition can mean that the candidates on offer
    // are out of date.
    setChanges((count) => count + 1);
    // The refresh has a message and a key of its own, and its result is not looked at: the change
    // to the member stands even if the summary cannot be loaded again.
    if (isDone)
      await run(onChanged, { otherwise: "채널 요약 정보를 새로고침하지 못했습니다." }, keyOf("summary"));
    return isDone;
  };
  // Asks before anything is sent, and a "no" ends it here. Passing no role to `change` is what
  // makes it a removal.
  const remove = (user: ChannelMemberUser) => {
    const question = t("선택한 사용자를 이 채널에서 제거하시겠습니까?");
    if (!confirm(`#${channel.displayName} · ${user.displayName}\n\n${question}`)) return;
    void change(user, undefined, () => removeAdminChannelMember(id, user.id));
  };

  // An archived channel gets a note in place of the add form, though its members can still be
  // searched and read. The table's empty text is blank after a failure because `LoadFailure` above
  // it already says what happened; otherwise it tells loading from a search without results.
  return (
    <ConsoleCard title={t("채널 구성원")} description={t("현재 이 채널에 접근할 수 있는 사용자입니다.")}>
      {archivedAt ? (
        <p>{t("보관된 채널은 복원한 뒤 구성원을 변경할 수 있습니다.")}</p>
      ) : (
        <AddChannelMember
          find={async (wanted, cursor) => {
            const options = { query: wanted, limit: 50, ...(cursor && { cursor }) };
            const { users, nextCursor } = await listAdminChannelMemberCandidates(id, options);
            return { rows: users, nextCursor };
          }}
          scope={changes}
          onMissed={(name, reason) => {
            // A name can be missing from the candidates because its owner is in the channel
            // already. The loaded members are therefore checked first, and the reason given by the
            // form is passed on only if none of them has that name.
            const isThere = members.some(({ user }) => isNamed(user.displayName, name));
            object(name, isThere ? undefined : reason);
          }}
          onAdd={(user, role) => change(user, role, () => addAdminChannelMember(id, user.id, role))}
        />
      )}
      <SearchField
        label={t("구성원 검색")}
        value={text}
        onChange={setText}
        found={list.rows?.length}
        hasMore={list.nextCursor !== undefined}
      />
      <LoadFailure of={list}>{t("채널 구성원을 불러오지 못했습니다.")}</LoadFailure>
      <ConsoleTable
        label={t("채널 구성원")}
        columns={[t("사용자"), t("계정 상태"), t("채널 권한"), t("작업")]}
        empty={
          list.failure ? "" : t(list.loading || !list.rows ? "채널 구성원을 불러오는 중…" : "검색 결과 없음")
        }
      >
        {members.map(({ user, role }) => {
          // A change under way locks both controls of this row, so that a new role and a removal
          // for the same person cannot cross, while the other rows stay usable. An archived
          // channel locks them all.
          const isLocked = isBusy(keyOf(user.id)) || archivedAt !== null;
          return (
            <tr key={user.id}>
              <td>
                {user.displayName}
                <small>{t(user.kind === "bot" ? "봇 계정" : "사용자")}</small>
              </td>
              <td>{t(user.status === "active" ? "활성" : "비활성")}</td>
              <td>
                <ChannelRoleSelect
                  label={`${user.displayName} · ${t("채널 권한")}`}
                  value={role}
                  isBot={user.kind === "bot"}
                  disabled={isLocked}
                  onChange={(wanted) =>
                    void change(user, wanted, () => updateAdminChannelMemberRole(id, user.id, wanted))
                  }
                />
              </td>
              <td>
                <ActionButton
                  small
                  kind="danger"
                  aria-label={`${user.displayName} · ${t("제거")}`}
                  busy={isBusy(keyOf(user.id))}
                  busyLabel={t("처리 중…")}
                  disabled={isLocked}
                  onClick={() => remove(user)}
                >
                  {t("제거")}
                </ActionButton>
              </td>
            </tr>
          );
        })}
      </ConsoleTable>
      <MoreRows of={list} label={t("구성원 더 보기")} />
    </ConsoleCard>
  );
}

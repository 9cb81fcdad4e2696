/*
 * Puts a searchable list of teams beside the details and members of the chosen one. One list feeds
 * both sides: what the panes change is written back into its rows, so the list and the details
 * agree without another request. The page also keeps the ids of teams created during this visit,
 * because the server may list them far down. All panes report through one shared action, whose
 * message is dismissed when another team is chosen.
 */
import { useState } from "react";
import { buildAdminTeamLogoUrl, getAdminTeam, listAdminTeams } from "../../../api/console/teams";
import { useCore } from "../../../core/context";
import { reloadBootstrapSoon } from "../../../core/team/load";
import { countOf } from "../../../language/count-of";
import { useTranslate } from "../../../language/useTranslate";
import { uniqueBy } from "../../../lib/unique-by";
import { TeamMark } from "../../../panels/teams/TeamMark";
import { EmptyState } from "../../../ui/EmptyState";
import { LoadFailure } from "../../../ui/LoadFailure";
import { Loading } from "../../../ui/Loading";
import { MoreRows } from "../../../ui/MoreRows";
import { useFollowedList } from "../../../ui/useFollowedList";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleList } from "../../frame/ConsoleList";
import { ConsoleListItem } from "../../frame/ConsoleListItem";
import { ConsoleSearch } from "../../frame/ConsoleSearch";
import { ConsoleSplit } from "../../frame/ConsoleSplit";
import { SystemConsolePageFrame } from "../../frame/SystemConsolePageFrame";
import { useChosenEntry } from "../../frame/useChosenEntry";
import { useConsoleAction } from "../../frame/useConsoleAction";
import { NewTeamForm } from "./NewTeamForm";
import { TeamDetail } from "./TeamDetail";
import { TeamMembers } from "./TeamMembers";
import { useOwnAccount } from "./useOwnAccount";

/** All teams of the installation, and everything about the chosen one. */
export function TeamManagementPage() {
  const t = useTranslate();
  const core = useCore();
  const [query, setQuery] = useState("");
  /** They stand first until somebody searches, wherever the server lists them. */
  const [createdIds, setCreatedIds] = useState<readonly string[]>([]);
  /** The latest that somebody has waited for: they see the whole list then. */
  const [awaitedId, setAwaitedId] = useState<string>();
  const self = useOwnAccount();
  const action = useConsoleAction();
  // The text names what the list shows, so another search or a newly awaited team makes it another
  // list. The created ids are left out on purpose: a team that nobody waited for is put into the
  // present rows instead.
  const list = useFollowedList(`teams ${query} ${awaitedId}`, async (cursor) => {
    // Created teams are fetched one by one and only for the first page without a search. On a
    // later page they would appear again, and in a search they might not fit the query.
    const [{ teams, nextCursor }, created] = await Promise.all([
      listAdminTeams({ query, ...(cursor && { cursor }) }),
      Promise.all(query === "" && !cursor ? createdIds.map(getAdminTeam) : []),
    ]);
    return { rows: [...created, ...teams], nextCursor };
  });
  // A created team can come both from its own request and from the server's page. Without this it
  // would stand in the list twice, with the same key.
  const teams = uniqueBy(list.rows, ({ organization }) => organization.id);
  // Here update takes an id and a function from the old row to the new one. Changed member counts
  // are therefore added to the row as it stands, and held at zero or above: 1 with a change of -2
  // gives 0.
  const { shown, choose, showNew, update, paneProps } = useChosenEntry(
    list,
    ({ organization }) => organization.id,
  );
  return (
    <SystemConsolePageFrame
      wide
      section="teams"
      action={action}
      description={t("전체 팀을 선택해 이름, 이미지, 소속 사용자와 권한을 한 화면에서 관리합니다.")}
    >
      <ConsoleSplit
        {...paneProps}
        list={
          <>
            <NewTeamForm
              onCreated={(team, isAwaited) => {
                // Creating a team also changes what the person's own account belongs to, so this
                // is needed even if the team could not be read.
                self.reload();
                // Without the team there is no id to remember and no row to show, so the list is
                // simply asked for again.
                if (!team) return list.refresh();
                const { id } = team.organization;
                // Newest first, and set before awaitedId starts another list, so that its first
                // page includes this team.
                setCreatedIds((ids) => [id, ...ids]);
                // The person has moved on to something else. The team joins the top of the rows,
                // but their search and the team they have open stay as they are.
                if (!isAwaited) return list.updateRows((rows) => [team, ...rows]);
                setQuery("");
                // Starts the list afresh and, as the key of the search field, also replaces that
                // field, so the text in it goes together with the query.
                setAwaitedId(id);
                showNew(team);
              }}
            />
            <ConsoleSearch
              key={awaitedId}
              label={t("전체 팀 검색")}
              found={query ? list.rows?.length : undefined}
              hasMore={list.nextCursor !== undefined}
              onSearch={setQuery}
              onAgain={list.refresh}
            />
            <LoadFailure of={list}>{t("전체 팀 목록을 불러오지 못했습니다.")}</LoadFailure>
            {list.loading === "first" && <Loading text={t("팀 목록을 불러오는 중…")} shape="cards" />}
            <ConsoleList rows={list.rows && teams} empty={<p>{t("검색 결과 없음")}</p>}>
              {(team) => (
                <ConsoleListItem
                  key={team.organization.id}
                  icon={
                    <TeamMark
                      name={team.organization.name}
                      logoUrl={team.logoUpdatedAt ? buildAdminTeamLogoUrl(team) : undefined}
                    />
                  }
                  title={team.organization.name}
                  detail={t(
                    `${team.activeMemberCount.toLocaleString()} / ${team.memberCount.toLocaleString()} 명 · ${team.channelCount.toLocaleString()} 개 채널`,
                    `${team.activeMemberCount.toLocaleString()} / ${countOf(team.memberCount, "user")} · ${countOf(team.channelCount, "channel")}`,
                  )}
                  isChosen={team.organization.id === shown?.organization.id}
                  onChoose={() => {
                    choose(team);
                    // The message on display may concern the team that was open before.
                    action.dismiss();
                  }}
                />
              )}
            </ConsoleList>
            <MoreRows of={list} />
          </>
        }
      >
        {shown ? (
          <>
            <TeamDetail
              key={shown.organization.id}
              team={shown}
              action={action}
              onChange={(changed) => {
                // Goes by the id of the changed team, not of the one shown, as another may have
                // been chosen before the answer came.
                update(changed.organization.id, () => changed);
                // The person may be in it, and have it open.
                core.services.refreshTeamsAndInvitations();
                // Not waited for: the change is already in the list, and the rest of the app
                // catches up in its own time.
                void reloadBootstrapSoon(core);
              }}
            />
            <TeamMembers
              key={`${shown.organization.id} members`}
              team={shown}
              self={self}
              action={action}
              onCountChange={(members, active) =>
                update(shown.organization.id, (team) => ({
                  ...team,
                  memberCount: Math.max(0, team.memberCount + members),
                  activeMemberCount: Math.max(0, team.activeMemberCount + active),
                }))
              }
            />
          </>
        ) : (
          <ConsoleCard>
            <EmptyState icon="products" title={t("관리할 팀을 선택하세요.")} />
          </ConsoleCard>
        )}
      </ConsoleSplit>
    </SystemConsolePageFrame>
  );
}

/*
 * Shows a searchable list of teams under an entry for all teams and reports the id of the one
 * picked. The typed text settles into a query, the query keys the request, and the answer is
 * joined with the chosen team to make the rows. Only the search text is kept here; the choice
 * itself is the caller's.
 */
import { useState } from "react";
import { buildAdminTeamLogoUrl, listAdminTeams } from "../../../api/console/teams";
import type { AdminTeam } from "../../../contracts/console/teams";
import { useTranslate } from "../../../language/useTranslate";
import { uniqueBy } from "../../../lib/unique-by";
import { TeamMark } from "../../../panels/teams/TeamMark";
import { LoadFailure } from "../../../ui/LoadFailure";
import { Loading } from "../../../ui/Loading";
import { SearchField } from "../../../ui/SearchField";
import { useAnswer } from "../../../ui/useAnswer";
import { ConsoleList } from "../../frame/ConsoleList";
import { ConsoleListItem } from "../../frame/ConsoleListItem";
import { ConsolePane } from "../../frame/ConsolePane";
import { useSettled } from "../../frame/useSettled";

interface TeamFilterProps {
  /** Empty for all teams. */
  teamId: string;
  /** The chosen team, which stays in sight whatever is looked for. */
  chosen: AdminTeam | undefined;
  /**
   * Gets the empty string when the entry for all teams is picked.
   */
  onChoose: (teamId: string) => void;
}

/** Narrows the channels to one team. */
export function TeamFilter({ teamId, chosen, onChoose }: TeamFilterProps) {
  const t = useTranslate();
  const [text, setText] = useState("");
  const query = useSettled(text.trim(), 200);
  // The query is part of the key, so the answer to one search is not taken for that of another. At
  // most 100 teams are asked for and no further page is loaded; a "+" after the count tells that
  // more match.
  const found = useAnswer(`teams ${query}`, () => listAdminTeams({ query, limit: 100 }));
  // Built from `lastAnswer`, so earlier rows can stay in sight while a new query is pending. The
  // chosen team is added at the end and still shows once if the answer holds it too: three teams
  // found make three rows with the chosen one among them, and four without it.
  const teams = uniqueBy(
    [...(found.lastAnswer?.teams ?? []), ...(chosen ? [chosen] : [])],
    ({ organization }) => organization.id,
  );
  // The text for no teams at all needs an answer to an empty query. After a search without results
  // it would be untrue, and the search field gets the count of zero instead.
  return (
    <ConsolePane label={t("팀 목록")}>
      <header className="channel-pane-header">
        <h2>{t("팀")}</h2>
        <span>
          {found.isPending || !found.lastAnswer ? "…" : teams.length.toLocaleString()}
          {found.answer?.nextCursor && "+"}
        </span>
      </header>
      <p>{t("팀별로 채널을 좁혀보세요.")}</p>
      <SearchField
        label={t("팀 이름 검색")}
        value={text}
        onChange={setText}
        found={found.answer?.teams.length}
        hasMore={Boolean(found.answer?.nextCursor)}
      />
      <LoadFailure of={found}>{t("팀 필터를 불러오지 못했습니다.")}</LoadFailure>
      <div>
        <ConsoleListItem
          icon="products"
          title={t("모든 팀")}
          detail={t("전체 채널 검색")}
          isChosen={teamId === ""}
          onChoose={() => onChoose("")}
        />
        <ConsoleList rows={teams} empty={found.answer && query === "" && <p>{t("등록된 팀이 없습니다.")}</p>}>
          {(team) => {
            // A logo address is built only for a team with a logo date; without one the mark has
            // just the name to go by.
            const { id, name, slug } = team.organization;
            return (
              <ConsoleListItem
                key={id}
                icon={
                  <TeamMark
                    name={name}
                    logoUrl={team.logoUpdatedAt ? buildAdminTeamLogoUrl(team) : undefined}
                  />
                }
                title={name}
                detail={`${slug} · ${team.channelCount.toLocaleString()}`}
                isChosen={id === teamId}
                onChoose={() => onChoose(id)}
              />
            );
          }}
        </ConsoleList>
        {found.isPending && !found.lastAnswer && <Loading text={t("팀 목록을 불러오는 중…")} shape="cards" />}
      </div>
    </ConsolePane>
  );
}

import { useState } from "react";
import { listAdminChannels } from "../../../api/console/channels";
import { listAdminTeams } from "../../../api/console/teams";
import type { RetentionTarget } from "../../../contracts/console/retention";
import { useTranslate } from "../../../language/useTranslate";
import { Callout } from "../../../ui/Callout";
import { useAnswer } from "../../../ui/useAnswer";
import { CardSearch } from "../../frame/CardSearch";
import { FoundTargets } from "./FoundTargets";
import { findPlaces } from "./target-places";

async function findTargets(query: string) {
  const options = { query, limit: 20 };
  const [{ teams }, { channels }] = await Promise.all([listAdminTeams(options), listAdminChannels(options)]);
  const targets: RetentionTarget[] = [
    ...teams.map(({ organization: { id, name } }) => ({ type: "team" as const, id, displayName: name })),
    ...channels.map(({ id, displayName }) => ({ type: "channel" as const, id, displayName })),
  ];
  return { targets, places: findPlaces(teams, channels) };
}

interface RetentionTargetSearchProps {
  policyId: string;
  onAdd: (target: RetentionTarget) => void;
}

/** Finds teams and channels for a policy. */
export function RetentionTargetSearch({ policyId, onAdd }: RetentionTargetSearchProps) {
  const t = useTranslate();
  const [text, setText] = useState("");
  const [query, setQuery] = useState("");
  const found = useAnswer(query || undefined, (_, wanted) => findTargets(wanted));
  return (
    <>
      <CardSearch
        label={t("팀 또는 채널 검색")}
        value={text}
        query={query}
        busy={found.isPending}
        needsText
        found={found.answer?.targets.length || undefined}
        onChange={setText}
        onSearch={(wanted) => {
          setQuery(wanted);
          if (wanted === query) found.reload();
        }}
      />
      {found.failure && <Callout kind="danger">{t("팀과 채널을 검색하지 못했습니다.")}</Callout>}
      {query !== "" && found.lastAnswer && (
        <FoundTargets {...found.lastAnswer} policyId={policyId} onAdd={onAdd} />
      )}
    </>
  );
}

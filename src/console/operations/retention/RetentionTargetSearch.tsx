import { useContext, useState } from "react";
import { listAdminChannels } from "../../../api/console/channels";
import { listAdminTeams } from "../../../api/console/teams";
import type { RetentionTarget } from "../../../contracts/console/retention";
import { useTranslate } from "../../../language/useTranslate";
import { ActionButton } from "../../../ui/ActionButton";
import { Button } from "../../../ui/Button";
import { SearchField } from "../../../ui/SearchField";
import { useAnswer } from "../../../ui/useAnswer";
import { getTargetKey, HoldersContext } from "./retention-policies";

/** A team, or a channel with the team that it is in. */
interface FoundTarget extends RetentionTarget {
  team?: string;
}

async function findTargets(query: string): Promise<FoundTarget[]> {
  const options = { query, limit: 20 };
  const [{ teams }, { channels }] = await Promise.all([listAdminTeams(options), listAdminChannels(options)]);
  return [
    ...teams.map(({ organization: { id, name } }) => ({ type: "team" as const, id, displayName: name })),
    ...channels.map(({ id, displayName, organization }) => ({
      type: "channel" as const,
      id,
      displayName,
      team: organization.name,
    })),
  ];
}

interface RetentionTargetSearchProps {
  policyId: string;
  onAdd: (target: RetentionTarget) => void;
}

/** Finds teams and channels for a policy; those of another policy cannot be taken. */
export function RetentionTargetSearch({ policyId, onAdd }: RetentionTargetSearchProps) {
  const t = useTranslate();
  const holders = useContext(HoldersContext);
  const [text, setText] = useState("");
  const [query, setQuery] = useState("");
  const found = useAnswer(query || undefined, (_, wanted) => findTargets(wanted));
  const search = () => {
    setQuery(text.trim());
    if (text.trim() === query) found.reload();
  };
  return (
    <>
      <search className="retention-search">
        <SearchField
          label={t("팀 또는 채널 검색")}
          value={text}
          onChange={setText}
          onKeyDown={(event) => {
            if (event.key !== "Enter") return;
            // The field stands in the form of the page, which would be saved.
            event.preventDefault();
            if (!event.nativeEvent.isComposing) search();
          }}
          data-draft
        />
        <ActionButton
          busy={found.isPending}
          busyLabel={t("검색 중…")}
          disabled={text.trim() === ""}
          onClick={search}
        >
          {t("검색")}
        </ActionButton>
      </search>
      {query !== "" && found.lastAnswer && (
        <ul className="retention-results">
          {found.lastAnswer.map(({ team, ...target }) => {
            const holder = holders.get(getTargetKey(target));
            const state = holder === policyId ? t("추가됨") : t("다른 정책에 포함됨");
            return (
              <li key={getTargetKey(target)}>
                <span>
                  {target.displayName}
                  <small>{team === undefined ? t("팀") : `${t("채널")} · ${team}`}</small>
                </span>
                <Button
                  small
                  disabled={holder !== undefined}
                  aria-label={holder === undefined ? `${target.displayName}: ${t("추가")}` : undefined}
                  onClick={() => onAdd(target)}
                >
                  {holder === undefined ? t("추가") : state}
                </Button>
              </li>
            );
          })}
        </ul>
      )}
    </>
  );
}

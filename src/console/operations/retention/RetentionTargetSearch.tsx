/*
 * Searches teams and channels page by page and offers the finds for adding to one policy. The
 * typed text and the query last searched for are kept apart, so typing alone loads nothing. A
 * search starts the list loader, whose state then drives the busy sign, the failure text, the rows
 * and the button for more.
 */
import { useState } from "react";
import type { RetentionTarget } from "../../../contracts/console/retention";
import { useTranslate } from "../../../language/useTranslate";
import { LoadFailure } from "../../../ui/LoadFailure";
import { MoreRows } from "../../../ui/MoreRows";
import { useListLoader } from "../../../ui/useListLoader";
import { CardSearch } from "../../frame/CardSearch";
import { FoundTargets } from "./FoundTargets";
import { findTargets, type PlacedTarget } from "./target-places";

interface RetentionTargetSearchProps {
  policyId: string;
  onAdd: (target: RetentionTarget) => void;
}

/** Finds teams and channels for a policy. */
export function RetentionTargetSearch({ policyId, onAdd }: RetentionTargetSearchProps) {
  const t = useTranslate();
  const [text, setText] = useState("");
  const [query, setQuery] = useState("");
  // `loader` takes the orders, and `found` is the state that is drawn from them.
  const [loader, found] = useListLoader<PlacedTarget>();
  // That there is none holds only for what was searched for.
  const isOutdated = found.rows?.length === 0 && found.loading === "first";
  // The count given to the search field is left undefined while loading and also for zero rows,
  // because `0 || undefined` is undefined.
  return (
    <>
      <CardSearch
        label={t("팀 또는 채널 검색")}
        value={text}
        query={query}
        busy={found.loading === "first"}
        needsText
        found={found.loading ? undefined : found.rows?.length || undefined}
        hasMore={found.nextCursor !== undefined}
        onChange={setText}
        onSearch={(wanted) => {
          setQuery(wanted);
          // An empty search drops the results instead of asking for everything. Otherwise the
          // callback keeps `wanted`, so further pages belong to the same query even if the text
          // has been edited since.
          if (wanted === "") loader.clear();
          else loader.start((cursor) => findTargets(wanted, cursor), { keepRows: true });
        }}
      />
      <LoadFailure of={found}>{t("팀과 채널을 검색하지 못했습니다.")}</LoadFailure>
      {found.rows && !isOutdated && <FoundTargets found={found.rows} policyId={policyId} onAdd={onAdd} />}
      <MoreRows of={found} />
    </>
  );
}

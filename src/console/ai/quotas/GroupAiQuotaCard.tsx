/*
 * Shows the daily AI quota of user groups as a searchable list that grows page by page. The search
 * text becomes a query, the query picks the list, and each group found gets a row that edits and
 * saves its own quota. A saved group comes back through onSaved and takes the place of the row
 * with the same id, so the list needs no new request.
 */
import "./GroupAiQuotaCard.css";
import { memo, useRef, useState } from "react";
import { listAdminGroups } from "../../../api/console/groups";
import { useTranslate } from "../../../language/useTranslate";
import { describeRefusal } from "../../../lib/describe-refusal";
import { uniqueBy } from "../../../lib/unique-by";
import { LoadFailure } from "../../../ui/LoadFailure";
import { MoreRows } from "../../../ui/MoreRows";
import { mayClose } from "../../../ui/unsaved-text";
import { usePagedList } from "../../../ui/usePagedList";
import { CardSearch } from "../../frame/CardSearch";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { GroupAiQuotaRow } from "./GroupAiQuotaRow";

/** How much of the assistant the members of each group may use. */
export const GroupAiQuotaCard = memo(function GroupAiQuotaCard() {
  const t = useTranslate();
  // The text changes with each key, the query only when a search is sent, so typing alone asks the
  // server for nothing.
  const [text, setText] = useState("");
  const [query, setQuery] = useState("");
  // Gives mayClose the list element to look through for unsaved input before another search
  // replaces the rows.
  const rows = useRef<HTMLUListElement>(null);
  const list = usePagedList(`quotas ${query}`, async (cursor) => {
    // The first page has no cursor, and the spread then leaves the property out instead of sending
    // it as undefined.
    const { groups, nextCursor } = await listAdminGroups({ query, limit: 50, ...(cursor && { cursor }) });
    return { rows: groups, nextCursor };
  });
  // Pages are fetched at different moments, so a group may turn up in two of them. Its id is the
  // React key of its row and has to be unique.
  const groups = uniqueBy(list.rows, ({ id }) => id);
  return (
    <ConsoleCard
      title={t("그룹별 AI 사용 한도")}
      description={t("사용자 그룹별 1인당 일일 AI 요청 또는 토큰 한도를 설정합니다.")}
    >
      <CardSearch
        label={t("그룹 검색")}
        value={text}
        query={query}
        onChange={setText}
        found={query && list.rows ? groups.length : undefined}
        hasMore={list.nextCursor !== undefined}
        onSearch={(wanted) => {
          // Setting the same query again would change no state and so fetch nothing, hence the
          // explicit refresh.
          if (wanted === query) list.refresh();
          // What was typed into the rows would go with them.
          else if (mayClose(rows.current, t)) setQuery(wanted);
        }}
      />
      <LoadFailure of={list}>
        {describeRefusal(list.failure?.error, t("AI 사용 한도 그룹을 불러오지 못했습니다."))}
      </LoadFailure>
      <ul ref={rows} className="console-ai-quotas">
        {groups.map((group) => (
          <GroupAiQuotaRow
            key={group.id}
            group={group}
            onSaved={(saved) =>
              list.updateRows((rows) => rows.map((row) => (row.id === saved.id ? saved : row)))
            }
          />
        ))}
      </ul>
      {list.loading && <p role="status">{t("그룹 목록을 불러오는 중…")}</p>}
      {!list.loading && !list.failure && groups.length === 0 && (
        <p>{t("조건에 맞는 사용자 그룹이 없습니다.")}</p>
      )}
      <MoreRows of={list} />
      <p>
        {t(
          "한도는 구성원 1명 기준이며 매일 00:00(Asia/Seoul)에 초기화됩니다. 여러 그룹에 속하면 우선순위가 가장 높은 정책을 적용합니다.",
        )}
      </p>
    </ConsoleCard>
  );
});

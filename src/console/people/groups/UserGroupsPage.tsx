/*
 * Shows the searchable list of groups beside the details of the chosen one. The list is fetched
 * page by page for the current query, and useChosenEntry picks the shown group from it and offers
 * update to alter that entry in place. Changes made in the details come back through update, so
 * list and details show the same group. The page's action is shared with the details, and its
 * refresh reads the shown group again. System administrators also get the form for new groups and
 * a way to the AI settings.
 */
import { useState } from "react";
import { listAdminGroups } from "../../../api/console/groups";
import { useCore, useSlice } from "../../../core/context";
import { countOf } from "../../../language/count-of";
import { useTranslate } from "../../../language/useTranslate";
import { uniqueBy } from "../../../lib/unique-by";
import { Button } from "../../../ui/Button";
import { EmptyState } from "../../../ui/EmptyState";
import { LoadFailure } from "../../../ui/LoadFailure";
import { Loading } from "../../../ui/Loading";
import { MoreRows } from "../../../ui/MoreRows";
import { Tag } from "../../../ui/Tag";
import { useFollowedList } from "../../../ui/useFollowedList";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleList } from "../../frame/ConsoleList";
import { ConsoleListItem } from "../../frame/ConsoleListItem";
import { ConsoleSearch } from "../../frame/ConsoleSearch";
import { ConsoleSplit } from "../../frame/ConsoleSplit";
import { openSection } from "../../frame/open-section";
import { SystemConsolePageFrame } from "../../frame/SystemConsolePageFrame";
import { useChosenEntry } from "../../frame/useChosenEntry";
import { useConsoleAction } from "../../frame/useConsoleAction";
import { GroupDetail } from "./GroupDetail";
import { NewGroupForm } from "./NewGroupForm";

/** The groups that people of all teams are mentioned by. */
export function UserGroupsPage() {
  const t = useTranslate();
  const core = useCore();
  // Besides showing the form and the AI card, this decides whether the members of a group with an
  // AI limit may be changed.
  const isSystemAdmin = useSlice(({ team }) => team.bootstrap.filePolicy.adminRole === "system_admin");
  const [query, setQuery] = useState("");
  // The pair is held here because GroupDetail is keyed by the group's id and starts afresh with
  // each group, which would lose the typed text.
  const search = useState("");
  const action = useConsoleAction({
    async refresh() {
      // shown and update are declared further down. That works because refresh is called later,
      // after the render has set them.
      if (!shown) return;
      // The group is looked up through the list search, by the mention name known here. If it was
      // renamed elsewhere and no longer turns up, the entry stays as it is.
      const { groups: found } = await listAdminGroups({ query: shown.mentionName });
      // The search may return other groups too, so the id decides which one is meant.
      const newest = found.find(({ id }) => id === shown.id);
      if (newest) update(newest.id, () => newest);
    },
  });
  // The query is part of the key, so each search text has a list of its own.
  const list = useFollowedList(`groups ${query}`, async (cursor) => {
    // The first page has no cursor, and the spread then leaves the field out of the request
    // altogether.
    const { groups, nextCursor } = await listAdminGroups({ query, ...(cursor && { cursor }) });
    return { rows: groups, nextCursor };
  });
  // A group may arrive twice, for instance when a new one was put on top by hand and a later page
  // brings it again. The ids serve as React keys, so each must occur once.
  const groups = uniqueBy(list.rows, ({ id }) => id);
  const { shown, choose, showNew, update, paneProps } = useChosenEntry(list, ({ id }) => id);
  return (
    <SystemConsolePageFrame
      wide
      section="groups"
      action={action}
      description={t(
        "팀과 별개인 전역 사용자 묶음을 관리합니다. @그룹 멘션은 현재 채널에 참여한 그룹 구성원에게만 알림을 보냅니다.",
      )}
    >
      <ConsoleSplit
        {...paneProps}
        list={
          <>
            {isSystemAdmin && (
              <NewGroupForm
                onCreated={(group, isAwaited) => {
                  // Put first without asking the server, so the group is visible at once wherever
                  // its sorted place would be.
                  list.updateRows((rows) => [group, ...rows]);
                  // Opened only if the person has done nothing else meanwhile; otherwise it would
                  // replace what they have turned to.
                  if (isAwaited) showNew(group);
                }}
              />
            )}
            <ConsoleSearch
              label={t("그룹 검색")}
              found={query ? list.rows?.length : undefined}
              hasMore={list.nextCursor !== undefined}
              onSearch={setQuery}
              onAgain={list.refresh}
            />
            <LoadFailure of={list}>{t("사용자 그룹 목록을 불러오지 못했습니다.")}</LoadFailure>
            {list.loading === "first" && <Loading text={t("그룹 목록을 불러오는 중…")} shape="cards" />}
            <ConsoleList
              rows={list.rows && groups}
              empty={<p>{t(query ? "검색 결과 없음" : "아직 사용자 그룹이 없습니다.")}</p>}
            >
              {(group) => (
                <ConsoleListItem
                  key={group.id}
                  icon="person-plus"
                  title={group.name}
                  detail={`@${group.mentionName} · ${t(`${group.memberCount} 명`, countOf(group.memberCount, "user"))}`}
                  trailing={group.archivedAt && <Tag>{t("보관됨")}</Tag>}
                  isChosen={group.id === shown?.id}
                  onChoose={() => {
                    choose(group);
                    // What the action still shows concerns the earlier choice, so it is dismissed
                    // when another group is opened.
                    action.dismiss();
                  }}
                />
              )}
            </ConsoleList>
            <MoreRows of={list} />
            {isSystemAdmin && (
              <ConsoleCard title={t("AI 사용 정책")} description={t("그룹별 한도는 AI 설정에서 관리합니다.")}>
                <div className="console-buttons">
                  <Button onClick={() => openSection(core, "local-ai")}>{t("AI 설정")}</Button>
                </div>
              </ConsoleCard>
            )}
          </>
        }
      >
        {shown ? (
          <GroupDetail
            key={shown.id}
            group={shown}
            mayChangeLimited={isSystemAdmin}
            action={action}
            search={search}
            onChange={(change) => update(shown.id, change)}
          />
        ) : (
          <ConsoleCard>
            <EmptyState icon="person-plus" title={t("관리할 사용자 그룹을 선택하세요.")} />
          </ConsoleCard>
        )}
      </ConsoleSplit>
    </SystemConsolePageFrame>
  );
}

import { useState } from "react";
import { listAdminGroups } from "../../../api/console/groups";
import type { AdminUserGroup } from "../../../contracts/console/groups";
import { useSlice } from "../../../core/context";
import { countOf } from "../../../language/count-of";
import { useTranslate } from "../../../language/useTranslate";
import { Callout } from "../../../ui/Callout";
import { Loading } from "../../../ui/Loading";
import { MoreButton } from "../../../ui/MoreButton";
import { Tag } from "../../../ui/Tag";
import { usePagedList } from "../../../ui/usePagedList";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleListItem } from "../../frame/ConsoleListItem";
import { ConsoleSearch } from "../../frame/ConsoleSearch";
import { ConsoleSplit } from "../../frame/ConsoleSplit";
import { uniqueById } from "../../frame/console-texts";
import { SystemConsolePageFrame } from "../../frame/SystemConsolePageFrame";
import { useConsoleAction } from "../../frame/useConsoleAction";
import { GroupDetail } from "./GroupDetail";
import { NewGroupForm } from "./NewGroupForm";

/** The groups that people of all teams are mentioned by. */
export function UserGroupsPage() {
  const t = useTranslate();
  const isSystemAdmin = useSlice(({ team }) => team.bootstrap.filePolicy.adminRole === "system_admin");
  const [query, setQuery] = useState("");
  const [chosenId, setChosenId] = useState<string>();
  const action = useConsoleAction();
  const list = usePagedList(`groups ${query}`, async (cursor) => {
    const { groups, nextCursor } = await listAdminGroups({ query, ...(cursor && { cursor }) });
    return { rows: groups, nextCursor };
  });
  const groups = uniqueById(list.rows ?? []);
  const chosen = groups.find(({ id }) => id === chosenId) ?? groups[0];
  const replace = (changed: AdminUserGroup) =>
    list.updateRows((rows) => rows.map((group) => (group.id === changed.id ? changed : group)));
  const error = action.error ?? (list.failure ? t("사용자 그룹 목록을 불러오지 못했습니다.") : undefined);
  return (
    <SystemConsolePageFrame
      wide
      section="groups"
      description={t(
        "팀과 별개인 전역 사용자 묶음을 관리합니다. @그룹 멘션은 현재 채널에 참여한 그룹 구성원에게만 알림을 보냅니다.",
      )}
    >
      {error && <Callout kind="danger">{error}</Callout>}
      <ConsoleSplit
        list={
          <>
            <ConsoleSearch label={t("그룹 검색")} onSearch={setQuery} />
            {list.loading === "first" && <Loading text={t("그룹 목록을 불러오는 중…")} />}
            <div>
              {groups.map((group) => (
                <ConsoleListItem
                  key={group.id}
                  icon="person-plus"
                  title={group.name}
                  detail={`@${group.mentionName} · ${t(`${group.memberCount} 명`, countOf(group.memberCount, "user"))}`}
                  trailing={group.archivedAt && <Tag>{t("보관됨")}</Tag>}
                  isChosen={group === chosen}
                  onChoose={() => setChosenId(group.id)}
                />
              ))}
            </div>
            {list.nextCursor && <MoreButton loading={list.loading === "more"} onMore={list.loadMore} />}
            {isSystemAdmin && (
              <NewGroupForm
                action={action}
                onCreated={(group) => {
                  list.updateRows((rows) => [group, ...rows]);
                  setChosenId(group.id);
                }}
              />
            )}
          </>
        }
      >
        {chosen ? (
          <GroupDetail
            key={chosen.id}
            group={chosen}
            mayChangeLimited={isSystemAdmin}
            action={action}
            onChange={replace}
          />
        ) : (
          <ConsoleCard title={t("관리할 사용자 그룹을 선택하세요.")} />
        )}
      </ConsoleSplit>
    </SystemConsolePageFrame>
  );
}

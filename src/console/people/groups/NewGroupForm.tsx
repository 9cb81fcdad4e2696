/*
 * Offers a card with a form for making a new group and hands the finished group to the caller. The
 * draft lives in useNewEntry, whose make supplies an id under which the action runs create. That
 * sends the names, or recognises the group if it was made already, and then calls onCreated.
 * Whether the person is still waiting is tracked from the moment of saving until the group is
 * there.
 */
import { useState } from "react";
import { createAdminGroup, listAdminGroups } from "../../../api/console/groups";
import { isJustMade, makeOnce } from "../../../api/unanswered";
import type { AdminUserGroup } from "../../../contracts/console/groups";
import { useTranslate } from "../../../language/useTranslate";
import { beginWaiting } from "../../../lib/waiting";
import type { FailureTexts } from "../../frame/console-texts";
import { NewEntryCard } from "../../frame/NewEntryCard";
import { useConsoleAction } from "../../frame/useConsoleAction";
import { useNewEntry } from "../../frame/useNewEntry";
import { GroupForm } from "./GroupForm";
import { type GroupNames, readNames } from "./group-names";

const noNames: GroupNames = { name: "", mentionName: "", description: "" };

interface NewGroupFormProps {
  /** Also hears whether the person has done nothing else since they asked for the group. */
  onCreated: (group: AdminUserGroup, isAwaited: boolean) => void;
}

export function NewGroupForm({ onCreated }: NewGroupFormProps) {
  const t = useTranslate();
  const action = useConsoleAction();
  const [isOpen, setOpen] = useState(false);
  const { draft: names, setDraft: setNames, isMaking, isInUse, make } = useNewEntry(noNames);
  // Both the request and the later comparison use this reading of the draft, so they cannot differ
  // in how the names are written.
  const wanted = readNames(names);

  const create = async (isStillWaiting: () => boolean) => {
    const { name, mentionName } = wanted;
    // The mention name and name alone could also fit an older group, so it must have been made
    // just now as well.
    const isNew = (group: AdminUserGroup) =>
      group.mentionName === mentionName && group.name === name && isJustMade(group);
    const group = await makeOnce(
      () => createAdminGroup(wanted),
      async () => (await listAdminGroups({ query: mentionName })).groups.find(isNew),
    );
    // Asked only once the group exists, so anything done during the request is taken into account.
    onCreated(group, isStillWaiting());
  };

  return (
    <NewEntryCard
      title={t("새 사용자 그룹")}
      description={t("그룹을 만든 관리자는 첫 그룹 관리자로 자동 등록됩니다.")}
      isOpen={isOpen}
      onToggle={setOpen}
      isInUse={isInUse}
      action={action}
    >
      <GroupForm
        autoFocus
        names={names}
        submitLabel={t("그룹 만들기")}
        busyLabel={t("그룹 만드는 중…")}
        busy={isMaking}
        onEdit={(change) => setNames((now) => ({ ...now, ...change }))}
        onSave={() => {
          // Begun before the request is sent; starting inside create's last step would miss what
          // the person did meanwhile.
          const isStillWaiting = beginWaiting();
          const texts: FailureTexts = {
            of: wanted.name,
            codes: { MENTION_NAME_EXISTS: "이미 사용 중인 멘션 이름입니다." },
            otherwise: "사용자 그룹을 만들지 못했습니다.",
          };
          void make((id) => action.run(() => create(isStillWaiting), texts, id));
        }}
      />
    </NewEntryCard>
  );
}

/*
 * Lets a person choose a role, change its direct grants and save them. The stored roles come as
 * one answer, and edits live in a single draft that belongs to the chosen role, so choosing a role
 * drops it. `RolePermissions` reports each edit through `change`, and `save` sends the result and
 * puts the returned list in place of the old answer. The footer text is derived from the draft,
 * the answer and the role saved last.
 */
import "./SystemRolesPage.css";
import { useState } from "react";
import { listAdminSystemRoles, updateAdminSystemRole } from "../../../api/console/roles";
import type { PermissionKey, SystemRole, SystemRoleList } from "../../../contracts/console/roles";
import { countOf } from "../../../language/count-of";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { keysOf } from "../../../lib/keys-of";
import { ActionButton } from "../../../ui/ActionButton";
import { Button } from "../../../ui/Button";
import { useAnswer } from "../../../ui/useAnswer";
import { ConsoleListItem } from "../../frame/ConsoleListItem";
import { ConsoleLoading } from "../../frame/ConsoleLoading";
import { ConsoleSplit } from "../../frame/ConsoleSplit";
import { formatConsoleDateTime } from "../../frame/console-texts";
import { SystemConsolePageFrame } from "../../frame/SystemConsolePageFrame";
import { saveShared } from "../../frame/save-shared";
import { useUnsavedForm } from "../../frame/unsaved-forms";
import { useConsoleAction } from "../../frame/useConsoleAction";
import { systemRoleTable } from "./permission-catalog";
import { RolePermissions } from "./RolePermissions";

/**
 * Order does not matter, as granting and clearing a permission again may move it: [a, b] equals
 * [b, a]. Equal length plus one-way containment is enough only as long as neither list has
 * duplicates.
 */
function hasSame(one: readonly PermissionKey[], other: readonly PermissionKey[]): boolean {
  return one.length === other.length && one.every((key) => other.includes(key));
}

/**
 * A role that is not in the list counts as having no grants.
 */
const findGranted = ({ roles }: SystemRoleList, role: SystemRole): readonly PermissionKey[] =>
  roles.find((one) => one.role === role)?.enabledPermissions ?? [];

/** What everybody may do, by role. */
export function SystemRolesPage() {
  const t = useTranslate();
  const language = useLanguage();
  const list = useAnswer("system-roles", listAdminSystemRoles);
  const action = useConsoleAction();
  const [role, setRole] = useState<SystemRole>("member");
  /** What was granted when the person began to change it, and what they want. */
  const [draft, setDraft] = useState<Record<"before" | "wanted", readonly PermissionKey[]>>();
  const [savedRole, setSavedRole] = useState<SystemRole>();

  const roles = list.answer?.roles;
  const chosen = roles?.find((one) => one.role === role);
  const members = roles?.find((one) => one.role === "member");
  // The draft comes first, then what is stored. An empty `wanted` is still a draft, so clearing
  // every grant does not fall back to the stored ones.
  const granted = draft?.wanted ?? chosen?.enabledPermissions ?? [];
  // Compares contents and does not ask whether there is a draft: granting a permission and taking
  // it back leaves a draft behind, but nothing to save.
  const isChanged = chosen?.editable === true && !hasSame(granted, chosen.enabledPermissions);
  useUnsavedForm(isChanged);
  // The members' entry is needed for any role, since the others inherit from it. The hooks,
  // `useUnsavedForm` among them, have to run before this return.
  if (!chosen || !members) {
    return (
      <ConsoleLoading
        of={list}
        loading={t("권한 체계를 불러오는 중…")}
        failed={t("권한 체계를 불러오지 못했습니다.")}
        hidesReason
      />
    );
  }

  const change = (next: readonly PermissionKey[] | undefined) => {
    setSavedRole(undefined);
    // `before` is set by the first edit and kept through later ones, so it stays what the person
    // started from even if the answer changes meanwhile. Passing undefined removes the draft.
    setDraft((now) => next && { before: now?.before ?? chosen.enabledPermissions, wanted: next });
  };
  const discard = () => {
    action.dismiss();
    change(undefined);
  };
  // The draft does not say which role it is for. If it were kept, the grants wanted for the old
  // role would appear as those of the new one.
  const choose = (next: SystemRole) => {
    discard();
    setRole(next);
  };
  const savedText = t("권한 체계를 저장했습니다.");
  const save = () =>
    action.run(
      async () => {
        // Both sides of the comparison are given: what the person started from and what they want.
        // `read` fetches the current grants of the same role, and the keys sent are those handed
        // to `save`, which need not be `granted` itself. `role` is the one shown when the button
        // was pressed, even if another is chosen during the request.
        const saved = await saveShared({
          before: { keys: draft?.before ?? granted },
          mine: { keys: granted },
          read: async () => ({ keys: findGranted(await listAdminSystemRoles(), role) }),
          save: ({ keys }) => updateAdminSystemRole(role, keys),
        });
        list.update(() => saved);
        // What was changed since, for this role or another, is still to be saved.
        setDraft((now) => (now === draft ? undefined : now));
        // Remembers the role and not just that something was saved, so the message in the footer
        // does not appear under another role. The next edit or choice clears it.
        setSavedRole(role);
        action.report(savedText);
      },
      // Another role may be chosen by then.
      { of: t(systemRoleTable[role].title), otherwise: "권한 체계를 저장하지 못했습니다." },
    );
  const countHolders = (of: SystemRole) => {
    const count = roles?.find((one) => one.role === of)?.assignedUserCount ?? 0;
    return t(`${count.toLocaleString()} 명`, countOf(count, "user"));
  };
  // The first that fits wins: just saved, then unsaved changes, then the time of the last save,
  // then no changes. An error in the footer takes the place of all of them.
  const state =
    savedRole === role
      ? savedText
      : isChanged
        ? t("저장되지 않은 변경 사항이 있습니다.")
        : chosen.updatedAt
          ? `${t("최근 저장")}: ${formatConsoleDateTime(t, chosen.updatedAt, language)}`
          : t("변경 사항이 없습니다.");

  return (
    <SystemConsolePageFrame
      wide
      section="system-roles"
      description={t("역할별 권한을 설정합니다. 상위 역할에는 모든 구성원 권한이 함께 적용됩니다.")}
      footer={
        <footer className="console-footer">
          {action.error ? (
            <p className="console-footer-error" role="alert">
              {action.error}
            </p>
          ) : (
            <p role="status">{state}</p>
          )}
          {chosen.editable && (
            <>
              <Button disabled={action.busy || !isChanged} onClick={discard}>
                {t("취소")}
              </Button>
              <ActionButton
                kind="primary"
                busy={action.busy}
                busyLabel={t("저장 중…")}
                disabled={!isChanged}
                onClick={() => void save()}
              >
                {t("변경 사항 저장")}
              </ActionButton>
            </>
          )}
        </footer>
      }
    >
      <ConsoleSplit
        list={
          <nav aria-label={t("역할 선택")}>
            {keysOf(systemRoleTable).map((one) => (
              <ConsoleListItem
                key={one}
                icon={systemRoleTable[one].icon}
                title={t(systemRoleTable[one].title)}
                detail={countHolders(one)}
                isChosen={one === role}
                onChoose={() => choose(one)}
              />
            ))}
          </nav>
        }
      >
        <RolePermissions
          role={role}
          holders={countHolders(role)}
          isEditable={chosen.editable && !action.busy}
          granted={granted}
          inherited={role === "member" ? [] : members.enabledPermissions}
          onChange={change}
        />
      </ConsoleSplit>
    </SystemConsolePageFrame>
  );
}

/*
 * Shows the two edit scopes as a menu in a popover, with the one in force checked. A choice goes
 * through useAction, which disables the entries while it runs and holds the error shown below
 * them. After a failure the popover stays open with the reason. The check mark follows the scope
 * passed in, not the click, so it never runs ahead of the server.
 */
import "./EditScopePopover.css";
import { type RefObject, useLayoutEffect, useRef } from "react";
import type { CollaboraEditScope } from "../../contracts/documents";
import { useCore } from "../../core/context";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { describeRefusal } from "../../lib/describe-refusal";
import { Callout } from "../../ui/Callout";
import type { IconName } from "../../ui/Icon";
import { MenuItem } from "../../ui/MenuItem";
import { MenuList } from "../../ui/MenuList";
import { Popover } from "../../ui/Popover";
import { useAction } from "../../ui/useAction";
import { updateDocumentEditScope } from "./documents";

interface EditScopePopoverProps {
  anchor: RefObject<HTMLElement | null>;
  scope: CollaboraEditScope;
  /**
   * Without it the menu still shows the scope in force, but its entries are disabled.
   */
  canManage: boolean;
  onClose: () => void;
}

/**
 * In the order of the menu. A scope missing here would leave no entry checked, and then the focus
 * has nowhere to go when the popover opens.
 */
const scopes: { scope: CollaboraEditScope; icon: IconName; label: KnownText; detail: KnownText }[] = [
  {
    scope: "owner_only",
    icon: "lock",
    label: "나만 편집",
    detail: "업로더만 수정하고 저장할 수 있습니다.",
  },
  {
    scope: "conversation_members",
    icon: "person-plus",
    label: "대화 구성원 공동 편집",
    detail: "현재 채널 또는 DM에 참여하며 글을 쓸 수 있는 구성원에게 허용합니다.",
  },
];

/** Says who may change the document, and lets its owner decide. */
export function EditScopePopover({ anchor, scope: current, canManage, onClose }: EditScopePopoverProps) {
  const t = useTranslate();
  const core = useCore();
  const content = useRef<HTMLDivElement>(null);
  const change = useAction(
    (scope: CollaboraEditScope) => updateDocumentEditScope(core, scope),
    (error) => describeRefusal(error, t("공동 편집 권한을 변경하지 못했습니다.")),
    () => {
      onClose();
      // The focused entry disappears with the popover, so the focus goes back to the button that
      // it hangs on.
      anchor.current?.focus();
    },
  );
  // The editor's own button leads here too, and the keys would stay with it.
  useLayoutEffect(() => {
    // Starts at the scope in force, before the popover is first painted.
    content.current?.querySelector<HTMLElement>("[aria-checked=true]")?.focus();
  }, []);

  return (
    <Popover anchor={anchor} label={t("공동 편집 권한")} onClose={onClose}>
      <div ref={content} className="edit-scope-popover">
        <h3>{t("공동 편집 권한")}</h3>
        <p>
          {t(
            canManage
              ? "파일을 올린 사람만 이 설정을 바꿀 수 있습니다."
              : "파일을 올린 사람이 정한 권한입니다.",
          )}
        </p>
        <MenuList label={t("공동 편집 권한")}>
          {scopes.map(({ scope, icon, label, detail }) => (
            <MenuItem
              key={scope}
              icon={icon}
              label={t(label)}
              detail={t(detail)}
              keepOpen
              checked={scope === current}
              disabled={!canManage || change.busy}
              onChoose={() => void change.run(scope)}
            />
          ))}
        </MenuList>
        {change.error && <Callout kind="danger">{change.error}</Callout>}
      </div>
    </Popover>
  );
}

/*
 * Shows the priority of the composer's content on a button that opens the menu for changing it.
 * Both values come from the composer's state, so a choice made in the menu, which writes there,
 * reaches the button without a callback.
 */
import "./PriorityControl.css";
import { Suspense } from "react";
import { useTranslate } from "../../../language/useTranslate";
import { lazyScreen } from "../../../lib/lazy";
import { Button } from "../../../ui/Button";
import { Icon } from "../../../ui/Icon";
import { useMenuButton } from "../../../ui/useMenuButton";
import { useComposerState } from "../composer";
import { messagePriorityOptions } from "./priorities";

/**
 * The list is imported dynamically, and it is rendered only while the menu is open; the Suspense
 * around it has no fallback, so nothing stands there until it has loaded.
 */
export const PriorityMenuList = lazyScreen(
  () => import("../../prepared"),
  (module) => module.PriorityMenuList,
);

/** Chooses how much a message presses. A raised priority shows its name, so that nobody sends it unawares. */
export function PriorityControl() {
  const t = useTranslate();
  const busy = useComposerState((state) => state.busy);
  const priority = useComposerState((state) => state.content.priority);
  const { isOpen, buttonProps, menuProps } = useMenuButton();
  const label = t("메시지 우선순위");
  const current = messagePriorityOptions.find(({ value }) => value === priority);
  // Screen readers get this name for the standard priority too, where the button shows just its
  // icon.
  const currentName = current && t(current.label);
  return (
    <>
      <Button
        {...buttonProps}
        small
        kind="quiet"
        className={`priority-control priority-control-${priority}`}
        aria-label={`${label} · ${currentName}`}
        title={label}
        disabled={busy}
      >
        <Icon name="alert-circle" />
        {priority !== "standard" && <span className="priority-control-name">{currentName}</span>}
      </Button>
      {isOpen && (
        <Suspense>
          <PriorityMenuList {...menuProps} />
        </Suspense>
      )}
    </>
  );
}

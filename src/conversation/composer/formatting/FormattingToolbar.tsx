/*
 * Draws one button for each entry of the action table and hands a press to applyFormattingAction,
 * together with the composer from context. The toggle and the row of buttons share the open state:
 * it sets the row's class and aria-expanded, and choosing an action closes the row again. While
 * the composer is busy, the toggle and the actions are disabled.
 */
import "./FormattingToolbar.css";
import { useId, useState } from "react";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { IconButton } from "../../../ui/IconButton";
import { useComposer, useComposerState } from "../composer";
import { applyFormattingAction } from "./format-selection";
import { formattingToolbarActions } from "./toolbar-actions";

/** The buttons that write Markdown. On a phone they float above the composer while wanted. */
export function FormattingToolbar() {
  const t = useTranslate();
  const composer = useComposer();
  const busy = useComposerState((state) => state.busy);
  const [open, setOpen] = useState(false);
  const id = useId();
  const label = t("서식 도구");
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: a press must not take the selection from the text field
    <div className="formatting-toolbar" onMouseDown={(event) => event.preventDefault()}>
      <Button
        small
        kind="quiet"
        className="formatting-toolbar-toggle"
        aria-label={label}
        title={label}
        aria-expanded={open}
        aria-controls={id}
        disabled={busy}
        onClick={() => setOpen(!open)}
      >
        Aa
      </Button>
      <div
        id={id}
        className={open ? "formatting-toolbar-actions open" : "formatting-toolbar-actions"}
        role="toolbar"
        aria-label={label}
      >
        {formattingToolbarActions.map(({ action, icon, label, shortcut, startsGroup }) => {
          // Here label is the action's own, which shadows the toolbar's label above.
          const name = action === "link" ? t("링크", "Link") : t(label);
          return (
            <IconButton
              key={action}
              className={startsGroup ? "formatting-toolbar-group" : undefined}
              icon={icon}
              label={name}
              title={shortcut ? `${name} · ${shortcut}` : name}
              disabled={busy}
              onClick={() => {
                // Not awaited: the selection is recorded before the first await in there, so it is
                // the one at the moment of the click, and the row closes without waiting for the
                // code to load.
                void applyFormattingAction(composer, action);
                setOpen(false);
              }}
            />
          );
        })}
      </div>
    </div>
  );
}

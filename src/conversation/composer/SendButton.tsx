/*
 * Submits the surrounding form and shows by label and icon whether that sends a new message or
 * saves an edit. Clicking also puts the focus into the text field.
 */
import "./SendButton.css";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Icon } from "../../ui/Icon";
import { useComposer, useComposerState } from "./composer";
import { canSubmit } from "./submission";

const labels = {
  send: { idle: "보내기", busy: "전송 중" },
  save: { idle: "변경사항 저장", busy: "저장 중…" },
} as const;

export function SendButton() {
  const t = useTranslate();
  const composer = useComposer();
  const busy = useComposerState((state) => state.busy);
  const isEditing = useComposerState((state) => state.editing !== undefined);
  // The selector runs on each state change, but the button is drawn again only when its result
  // differs.
  const isReady = useComposerState(canSubmit);
  // For example, an edit that is being carried out picks save, then busy: "저장 중…".
  const label = t(labels[isEditing ? "save" : "send"][busy ? "busy" : "idle"]);
  return (
    <Button
      type="submit"
      kind="primary"
      className="button-icon send-button"
      title={label}
      disabled={busy || !isReady}
      // The field keeps the focus, and with it a phone keeps its keyboard.
      onMouseDown={(event) => event.preventDefault()}
      onClick={() => composer.box?.focus()}
    >
      <Icon name={isEditing ? "check" : "send"} />
      <span className="visually-hidden">{label}</span>
    </Button>
  );
}

import "./SendButton.css";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Icon } from "../../ui/Icon";
import { type Composer, useComposer } from "./composer";
import { canSubmit } from "./submission";

const labels = {
  send: { idle: "보내기", busy: "전송 중" },
  save: { idle: "변경사항 저장", busy: "저장 중…" },
} as const;

export function SendButton({ composer }: { composer: Composer }) {
  const t = useTranslate();
  const busy = useComposer(composer, (state) => state.busy);
  const isEditing = useComposer(composer, (state) => state.editing !== undefined);
  const isReady = useComposer(composer, canSubmit);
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

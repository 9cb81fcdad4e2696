/*
 * Shows one refused message as a list item with its text, where it was headed and the HTTP status.
 * The entry comes in as a prop, and the conversation's name is looked up in the team state.
 * Copying and removing run as two separate actions, whose failures share one alert line.
 */
import { useCore, useSlice } from "../../../core/context";
import { findKnownConversation } from "../../../core/team/team";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { copyText } from "../../../ui/copy-text";
import { useAction } from "../../../ui/useAction";
import type { OutboxFailedEntry } from "./answers";
import { removeFailedMessage } from "./outbox";

/** A message that the server has refused, for its writer to take back or to drop. */
export function FailedMessage({ entry }: { entry: OutboxFailedEntry }) {
  const t = useTranslate();
  const core = useCore();
  const { queueId, status, requestPath, requestBody } = entry;
  // It stands below whichever conversation is open.
  const conversationId = requestPath.split("/").at(-2);
  // For "/api/v1/channels/general/messages" the last part but one is "general". An unreadable path
  // arrives as "" and splits into a single part, so the id is undefined. Without a known
  // conversation the row shows the fallback words instead of a name.
  const place = useSlice(({ team }) => findKnownConversation(team, conversationId)?.displayName);
  const copy = useAction(
    () => copyText(requestBody.text),
    () => t("클립보드에 복사하지 못했습니다. 내용을 직접 선택해 복사하세요."),
  );
  const remove = useAction(
    () => removeFailedMessage(core, queueId),
    () => t("전송함을 확인하지 못했습니다. 연결 후 다시 시도해 주세요."),
  );
  // One line serves both actions: while a copy error stands, it hides an error from the removal.
  const error = copy.error ?? remove.error;

  return (
    <li className="android-outbox-message">
      <p className="android-outbox-text">{requestBody.text}</p>
      <div className="android-outbox-actions">
        <span className="android-outbox-reason">
          {place ?? t("더 이상 글을 쓸 수 없는 대화")} · HTTP {status}
        </span>
        <Button small kind="quiet" icon="copy" onClick={() => void copy.run()}>
          {t("내용 복사")}
        </Button>
        <Button
          small
          kind="quiet"
          icon="trash"
          disabled={remove.busy}
          onClick={() => {
            if (confirm(t("이 글을 전송 실패 보관함에서 삭제할까요?"))) void remove.run();
          }}
        >
          {t("보관함에서 삭제")}
        </Button>
      </div>
      {error && (
        <p className="android-outbox-error" role="alert">
          {error}
        </p>
      )}
    </li>
  );
}

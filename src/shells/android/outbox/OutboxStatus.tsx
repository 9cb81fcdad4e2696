/*
 * Renders what the outbox state holds: a note with the number of waiting messages, an error with a
 * button or link that may resolve it, and a collapsible list of refused messages. Each part
 * appears by its own condition, so they can stand together. The remedy in the state picks the
 * element beside the error from a table at the end. Nothing here changes the outbox itself; the
 * buttons hand over to the state's retry function or to the app.
 */
import "./OutboxStatus.css";
import { type ReactNode, useState } from "react";
import { useCore } from "../../../core/context";
import { useFeatureState } from "../../../core/feature-state";
import { countOf } from "../../../language/count-of";
import type { KnownText } from "../../../language/texts";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { Callout } from "../../../ui/Callout";
import { Disclosure } from "../../../ui/Disclosure";
import { FailedMessage } from "./FailedMessage";
import { returnToApp } from "./outbox";
import { outboxState, type Remedy } from "./outbox-state";

/** What the app still keeps of the person's messages: those that wait, and those that the server has refused. */
export function OutboxStatus() {
  const t = useTranslate();
  const waitingCount = useFeatureState(outboxState, (state) => state.waitingCount);
  const failed = useFeatureState(outboxState, (state) => state.failed);
  const error = useFeatureState(outboxState, (state) => state.error);
  const remedy = useFeatureState(outboxState, (state) => state.remedy);
  const [isOpen, setOpen] = useState(true);
  // This return has to stay below the hooks, since React needs the same hooks in the same order on
  // every render. While it gives null the component stays mounted, so a list that was folded is
  // still folded when messages come back.
  if (waitingCount === 0 && failed.length === 0 && error === undefined) return null;

  const describeCount = (count: number) => t(`${count}건`, countOf(count, "message"));
  return (
    <div className="android-outbox">
      {waitingCount > 0 && (
        <Callout>
          {t("오프라인 전송 대기 중")} · {describeCount(waitingCount)}
        </Callout>
      )}
      {error && (
        <Callout kind="danger" action={remedies[remedy]}>
          {t(error)}
        </Callout>
      )}
      {failed.length > 0 && (
        <Disclosure
          className="android-outbox-failed"
          summary={`${t("전송 실패 보관함")} · ${describeCount(failed.length)}`}
          isOpen={isOpen}
          onToggle={setOpen}
        >
          <ul>
            {failed.map((entry) => (
              <FailedMessage key={entry.queueId} entry={entry} />
            ))}
          </ul>
        </Disclosure>
      )}
    </div>
  );
}

/**
 * Serves two remedies, reopening and signing in: both call the same function and differ in their
 * label.
 */
function AppButton({ label }: { label: KnownText }) {
  const t = useTranslate();
  const core = useCore();
  return (
    <Button small kind="quiet" onClick={() => void returnToApp(core)}>
      {t(label)}
    </Button>
  );
}

function RetryButton() {
  const t = useTranslate();
  const retryNow = useFeatureState(outboxState, (state) => state.retryNow);
  return (
    <Button small kind="quiet" onClick={retryNow}>
      {t("다시 시도")}
    </Button>
  );
}

function NewerAppLink() {
  const t = useTranslate();
  return (
    <a
      className="button button-quiet button-small"
      href="/api/v1/mobile/android/download"
      target="_blank"
      rel="noopener noreferrer"
    >
      {t("최신 Android 앱 다운로드")}
    </a>
  );
}

/**
 * The record type makes a new remedy without an element a compile error. The elements take nothing
 * from OutboxStatus, so one set made at load time will do, and the constant may stand below the
 * component because it is read only on render.
 */
const remedies: Record<Remedy, ReactNode> = {
  retry: <RetryButton />,
  update: <NewerAppLink />,
  reopen: <AppButton label="앱 다시 열기" />,
  "sign-in": <AppButton label="로그인" />,
};

/*
 * Edits a calendar event as a draft, turns the draft into an operation, and shows a preview that
 * has to be approved before the operation is carried out. The preview state decides the step:
 * without one the fields are shown, with one the preview and its approval. Two actions match the
 * steps, prepare and approve, each with its own error. The draft outlives the preview, so going
 * back returns to what was written.
 */
import { useRef, useState } from "react";
import { isGone, isUnanswered } from "../../../api/unanswered";
import type { CalendarConnection, CalendarEvent } from "../../../contracts/ai/calendar";
import type {
  CalendarOperationKind,
  CalendarOperationPreview,
  CalendarOperationRequest,
} from "../../../contracts/ai/calendar-operations";
import { useCore } from "../../../core/context";
import { useTranslate } from "../../../language/useTranslate";
import { describeRefusal } from "../../../lib/describe-refusal";
import { ActionButton } from "../../../ui/ActionButton";
import { Button } from "../../../ui/Button";
import { Callout } from "../../../ui/Callout";
import { IconButton } from "../../../ui/IconButton";
import { mayClose } from "../../../ui/unsaved-text";
import { useAction } from "../../../ui/useAction";
import { useReturnedFocus } from "../../../ui/useDialogFocus";
import { useKeptFocus } from "../../../ui/useKeptFocus";
import { useTimeZone } from "../../dates/time-zone";
import { useFailureTeller } from "../../panel/KeptView";
import { EventFields } from "./EventFields";
import { EventPreview } from "./EventPreview";
import { buildOperation, type EventDraft, findFault, startDraft } from "./event-draft";
import { approveOperation, prepareOperation } from "./operations";

interface EventEditorProps {
  /** None for a new one. */
  event: CalendarEvent | undefined;
  /** Where events can be written. */
  connections: readonly CalendarConnection[];
  /**
   * Called when the person leaves by the close button, after mayClose has agreed.
   */
  onClose: () => void;
  /**
   * Called once the operation has been carried out, with the preview that was approved.
   */
  onApprove: (approved: CalendarOperationPreview) => void;
}

/** Changes a calendar in two steps: nothing is written before the person has approved the preview. */
export function EventEditor({ event, connections, onClose, onApprove }: EventEditorProps) {
  const t = useTranslate();
  const core = useCore();
  const timeZone = useTimeZone();
  // The draft is built once per mount, so a new event prop alone would not reset it;
  // CalendarSection sets a key for each event to force a new editor. With no writable connection
  // the provider falls back to "google".
  const [draft, setDraft] = useState(() => startDraft(event, connections[0]?.provider ?? "google", timeZone));
  const tell = useFailureTeller(draft.title);
  const [isChanged, setChanged] = useState(false);
  // Set means the second step is showing. Clearing it leads back to the fields.
  const [preview, setPreview] = useState<CalendarOperationPreview>();
  /** Nobody has said whether the approved change was made: another one could make it twice. */
  const [isInDoubt, setInDoubt] = useState(false);
  // The draft travels with the request so that the answer can be matched to it. Each edit creates
  // a new draft object, so comparing identity is enough: one letter typed while the preview is
  // being prepared makes the two differ, and that preview is dropped.
  const prepare = useAction(
    async (operation: CalendarOperationRequest, shown: EventDraft) => ({
      prepared: await prepareOperation(operation, event, timeZone),
      shown,
    }),
    (failure) =>
      isGone(failure)
        ? t("다른 곳에서 이미 삭제되었습니다.")
        : describeRefusal(failure, t("일정 미리보기를 만들지 못했습니다.")),
    ({ prepared, shown }) => {
      // Whoever has written on meanwhile has more to say.
      if (shown === draft) setPreview(prepared);
    },
  );
  // Hands its argument back so that onApprove receives the preview that was carried out.
  const approve = useAction(
    async (approved: CalendarOperationPreview) => {
      await approveOperation(core, approved);
      // Goes through the core because onApprove takes this editor off the page.
      core.speak(core.t("변경사항을 저장했습니다."));
      return approved;
    },
    (failure) => {
      // Set anew on each failure. An unanswered request locks the way back to the fields and
      // leaves only the same preview to run again; a later failure that was answered unlocks it.
      setInDoubt(isUnanswered(failure));
      return tell(
        isUnanswered(failure)
          ? t("응답을 받지 못해 반영 여부를 알 수 없습니다. 다시 실행해도 한 번만 반영됩니다.")
          : describeRefusal(failure, t("승인한 일정을 반영하지 못했습니다.")),
      );
    },
    onApprove,
  );
  // Builds the operation from the current draft and checks it before anything is sent. A fault
  // appears as the error of the prepare action, next to the fields; without a fault or an
  // operation nothing happens.
  const show = (kind: CalendarOperationKind) => {
    const operation = buildOperation(draft, kind, timeZone);
    const fault = findFault(operation);
    if (fault) prepare.setError(t(fault));
    else if (operation) void prepare.run(operation, draft);
  };
  // Only the error of the visible step is shown, so an approval failure does not appear over the
  // fields.
  const error = preview ? approve.error : prepare.error;
  const section = useRef<HTMLElement>(null);
  useReturnedFocus(section);
  useKeptFocus(prepare.busy);
  return (
    <section
      ref={section}
      tabIndex={-1}
      className="today-form"
      aria-label={t("일정 편집")}
      data-unsaved={isChanged || undefined}
    >
      <header>
        <div>
          <h4>{event ? t("일정 수정") : t("새 일정")}</h4>
          <p>{t("저장 전에 변경 내용을 다시 확인하고 명시적으로 승인합니다.")}</p>
        </div>
        <IconButton
          icon="close"
          label={t("일정 편집 닫기")}
          onClick={() => mayClose(section.current, t) && onClose()}
        />
      </header>
      {preview ? (
        <EventPreview preview={preview} />
      ) : (
        <EventFields
          draft={draft}
          connections={connections}
          onChange={(change) => {
            // Merges the changed fields into a new object; changing the draft in place would
            // defeat the identity check in prepare.
            setDraft({ ...draft, ...change });
            setChanged(true);
          }}
        />
      )}
      {error && <Callout kind="danger">{error}</Callout>}
      <div className="today-form-buttons">
        {preview && (
          <Button
            disabled={approve.busy || isInDoubt}
            onClick={() => {
              // Without this the old approval error would show up again beneath the next preview.
              approve.setError(undefined);
              setPreview(undefined);
            }}
          >
            {t("돌아가기")}
          </Button>
        )}
        {preview && (
          <ActionButton
            kind="primary"
            busy={approve.busy}
            busyLabel={t("반영 중…")}
            onClick={() => void approve.run(preview)}
          >
            {t("확인하고 실행")}
          </ActionButton>
        )}
        {!preview && event && (
          <Button kind="danger" disabled={prepare.busy} onClick={() => show("delete")}>
            {t("삭제 미리보기")}
          </Button>
        )}
        {!preview && (
          <ActionButton
            kind="primary"
            busy={prepare.busy}
            busyLabel={t("확인 중…")}
            onClick={() => show(event ? "update" : "create")}
          >
            {t("변경 미리보기")}
          </ActionButton>
        )}
      </div>
    </section>
  );
}

/*
 * Collects an answer and an optional hint and begins a drawing quiz in the given conversation. The
 * two fields are local state; submitting passes them, trimmed, to beginDrawingQuiz through
 * useClosingAction, which also supplies the busy flag and the error that the dialog shows. Cancel
 * is withheld while the request runs.
 */
import { useState } from "react";
import { maxQuizHintLength, maxQuizWordLength } from "../../contracts/drawing-quiz";
import { useCore } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { useTranslate } from "../../language/useTranslate";
import { describeRefusal } from "../../lib/describe-refusal";
import { Dialog } from "../../ui/Dialog";
import { DialogButtons } from "../../ui/DialogButtons";
import { TextField } from "../../ui/TextField";
import { useClosingAction } from "../../ui/useClosingAction";
import { useNamingOnceLeft } from "../../ui/useNamingOnceLeft";
import { beginDrawingQuiz } from "./drawing-quiz";

/** Takes the word that the others will guess. */
export function DrawingQuizStartDialog({ conversationId }: { conversationId: string }) {
  const core = useCore();
  const t = useTranslate();
  const close = useDialogClose();
  const [answer, setAnswer] = useState("");
  const [hint, setHint] = useState("");
  const nameOnceLeft = useNamingOnceLeft(t("그림 퀴즈 시작"));
  // The three functions are the request, the wording of its failure and the closing. The wording
  // passes through nameOnceLeft with this dialog's title, so that the title is at hand for the
  // message.
  const { run, busy, error } = useClosingAction(
    () => beginDrawingQuiz(core, conversationId, { answer: answer.trim(), hint: hint.trim() }),
    (failure) => nameOnceLeft(describeRefusal(failure, t("시작하지 못했습니다."))),
    close,
  );
  // Judged on the trimmed text, which is also what is sent: " 사과 " goes out as "사과", and three
  // spaces count as blank. An empty hint does not hinder the start.
  const isBlank = answer.trim() === "";
  return (
    <Dialog
      eyebrow={t("가볍게 한 문제")}
      title={t("그림 퀴즈 시작")}
      busy={busy}
      error={error}
      onSubmit={() => {
        // The same condition disables the button; it is repeated here so that no way of submitting
        // the form sends a blank answer.
        if (!isBlank) void run();
      }}
      onClose={close}
      footer={
        <DialogButtons
          busy={busy}
          busyLabel={t("준비 중…")}
          disabled={isBlank}
          onCancel={busy ? undefined : close}
        >
          {t("10초 카운트다운 시작")}
        </DialogButtons>
      }
    >
      <div className="dialog-fields">
        <p>
          {t(
            "시작한 내가 출제자가 됩니다. 10초 뒤 그림판이 열리며, 다른 사용자의 첫 정답 제출부터 3분 안에 먼저 맞힌 한 명이 승리합니다. 5분 동안 아무도 제출하지 않으면 자동 취소됩니다.",
          )}
        </p>
        <TextField
          autoFocus
          autoComplete="off"
          label={t("정답")}
          placeholder={t("출제자에게만 보입니다")}
          maxLength={maxQuizWordLength}
          value={answer}
          onChange={setAnswer}
        />
        <TextField
          autoComplete="off"
          label={t("힌트(선택)")}
          placeholder={t("참여자에게 바로 공개됩니다")}
          maxLength={maxQuizHintLength}
          value={hint}
          onChange={setHint}
        />
      </div>
    </Dialog>
  );
}

import "./GuessForm.css";
import { useRef, useState } from "react";
import { type DrawingQuiz, maxQuizWordLength } from "../../contracts/drawing-quiz";
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { describeRefusal } from "../../lib/describe-refusal";
import { ActionButton } from "../../ui/ActionButton";
import { TextField } from "../../ui/TextField";
import { useActionLine } from "../../ui/useActionLine";
import { guess } from "./drawing-quiz";

/** Takes guesses, which are judged one after the other, and says of the one that stands there whether it is right. */
export function GuessForm({ game }: { game: DrawingQuiz }) {
  const core = useCore();
  const t = useTranslate();
  const field = useRef<HTMLInputElement>(null);
  const [word, setWord] = useState("");
  const [judged, setJudged] = useState<{ word: string; isCorrect: boolean }>();
  const { run, isBusy, error, setError } = useActionLine(
    (guessed: string) => guessed,
    (guessed) => guess(core, game, guessed),
    // Whoever guesses fast is at the next one by then.
    (failure, guessed) => `${guessed} · ${describeRefusal(failure, t("정답을 제출하지 못했습니다."))}`,
    (isCorrect, guessed) => {
      setJudged({ word: guessed, isCorrect });
      if (isCorrect) setWord("");
    },
  );
  const wanted = word.trim();
  const isTold = judged !== undefined && (judged.isCorrect || judged.word === wanted);
  const verdict = isTold ? t(judged.isCorrect ? "정답입니다." : "정답이 아닙니다.") : undefined;
  return (
    <form
      className="drawing-quiz-guess"
      onSubmit={(event) => {
        event.preventDefault();
        setJudged(undefined);
        if (wanted !== "") void run(wanted);
        // The next guess takes the place of this one, which stands there until it is known to be right.
        field.current?.setSelectionRange(0, word.length);
      }}
    >
      <TextField
        ref={field}
        labelHidden
        autoComplete="off"
        label={t("정답 입력")}
        placeholder={t("정답을 입력하세요")}
        maxLength={maxQuizWordLength}
        value={word}
        onChange={(text) => {
          setWord(text);
          setJudged(undefined);
          setError(undefined);
        }}
      />
      <ActionButton
        type="submit"
        kind="primary"
        busy={isBusy(wanted)}
        busyLabel={t("확인 중…")}
        disabled={wanted === ""}
        // The field keeps the focus, and the next guess takes the place of this one.
        onMouseDown={(event) => event.preventDefault()}
      >
        {t("제출")}
      </ActionButton>
      <p role="status">{[error, verdict].filter(Boolean).join(" ")}</p>
    </form>
  );
}

import "./GuessForm.css";
import { useState } from "react";
import { type DrawingQuiz, maxQuizWordLength } from "../../contracts/drawing-quiz";
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { describeRefusal } from "../../lib/describe-refusal";
import { ActionButton } from "../../ui/ActionButton";
import { TextField } from "../../ui/TextField";
import { useAction } from "../../ui/useAction";
import { guess } from "./drawing-quiz";

/** Takes guesses, one at a time, and says whether they are right. */
export function GuessForm({ game }: { game: DrawingQuiz }) {
  const core = useCore();
  const t = useTranslate();
  const [word, setWord] = useState("");
  const [isCorrect, setCorrect] = useState<boolean>();
  const { run, busy, error, setError } = useAction(
    () => guess(core, game, word.trim()),
    (failure) => describeRefusal(failure, t("정답을 제출하지 못했습니다.")),
    (correct) => {
      setCorrect(correct);
      if (correct) setWord("");
    },
  );
  const verdict = isCorrect === undefined ? undefined : t(isCorrect ? "정답입니다." : "정답이 아닙니다.");
  const isBlank = word.trim() === "";
  return (
    <form
      className="drawing-quiz-guess"
      onSubmit={(event) => {
        event.preventDefault();
        setCorrect(undefined);
        if (!isBlank) void run();
      }}
    >
      <TextField
        labelHidden
        autoComplete="off"
        label={t("정답 입력")}
        placeholder={t("정답을 입력하세요")}
        maxLength={maxQuizWordLength}
        value={word}
        onChange={(text) => {
          setWord(text);
          setCorrect(undefined);
          setError(undefined);
        }}
      />
      <ActionButton type="submit" kind="primary" busy={busy} busyLabel={t("확인 중…")} disabled={isBlank}>
        {t("제출")}
      </ActionButton>
      <p role="status">{error ?? verdict}</p>
    </form>
  );
}

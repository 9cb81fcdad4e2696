import { useState } from "react";
import { translateMessage } from "../../language/translate";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { useAction } from "../../ui/useAction";
import { useKeptFocus } from "../../ui/useKeptFocus";
import { useTypingAhead } from "../../ui/useTypingAhead";
import { describeConsoleFailure, type FailureTexts } from "./console-texts";

/** What is said of the latest change, until the next one or until the person takes it away. */
export interface ActionReport {
  readonly error: string | undefined;
  readonly success?: string | undefined;
  dismiss(): void;
}

/** Changes that a page makes one at a time, each with its own words for a failure. */
export function useConsoleAction() {
  const t = useTranslate();
  const language = useLanguage();
  const [success, setSuccess] = useState<string>();
  const action = useAction(
    (change: () => Promise<unknown>, _texts: FailureTexts, _id: string | undefined) => change(),
    (failure, _change, texts, _id) => translateMessage(language, describeConsoleFailure(t, failure, texts)),
  );
  // Pages disable their fields meanwhile, the one in use too.
  useKeptFocus(action.busy);
  const typeAhead = useTypingAhead(action.busy, action.error !== undefined);
  return {
    busy: action.busy,
    /** Whether the change under way is the one that was given this id. */
    isBusy: (id: string) => action.running?.[2] === id,
    error: action.error,
    success,
    /** Says what a change has done, where that does not show by itself. */
    report: setSuccess,
    dismiss(): void {
      action.setError(undefined);
      setSuccess(undefined);
    },
    /** Tells whether it was done. */
    async run(change: () => Promise<unknown>, texts: FailureTexts, id?: string): Promise<boolean> {
      let isDone = false;
      setSuccess(undefined);
      // Whoever types on after Enter means the next entry.
      if (!action.busy && document.activeElement instanceof HTMLInputElement) typeAhead();
      await action.run(
        async () => {
          await change();
          isDone = true;
        },
        texts,
        id,
      );
      return isDone;
    },
  };
}

export type ConsoleAction = ReturnType<typeof useConsoleAction>;

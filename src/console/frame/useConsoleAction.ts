import { translateMessage } from "../../language/translate";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { useAction } from "../../ui/useAction";
import { useKeptFocus } from "../../ui/useKeptFocus";
import { describeConsoleFailure, type FailureTexts } from "./console-texts";

/** Changes that a page makes one at a time, each with its own words for a failure. */
export function useConsoleAction() {
  const t = useTranslate();
  const language = useLanguage();
  const action = useAction(
    (change: () => Promise<unknown>, _texts: FailureTexts, _id: string | undefined) => change(),
    (failure, _change, texts, _id) => translateMessage(language, describeConsoleFailure(t, failure, texts)),
  );
  // Pages disable their fields meanwhile, the one in use too.
  useKeptFocus(action.busy);
  return {
    busy: action.busy,
    /** Whether the change under way is the one that was given this id. */
    isBusy: (id: string) => action.running?.[2] === id,
    error: action.error,
    /** Takes away what is said of a failure. */
    dismiss: () => action.setError(undefined),
    /** Tells whether it was done. */
    async run(change: () => Promise<unknown>, texts: FailureTexts, id?: string): Promise<boolean> {
      let isDone = false;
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

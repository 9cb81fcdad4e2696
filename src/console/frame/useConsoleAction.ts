import { useContext, useRef, useState } from "react";
import { useCore } from "../../core/context";
import { translateMessage } from "../../language/translate";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { useActionLine } from "../../ui/useActionLine";
import { useKeptFocus } from "../../ui/useKeptFocus";
import { useNamingOnceLeft } from "../../ui/useNamingOnceLeft";
import { describeConsoleFailure, type FailureTexts } from "./console-texts";
import { PartName } from "./part-name";
import { useFailures } from "./useFailures";

/** What is said of the changes: a failure until the same is tried again, a success until the next change. */
export interface ActionReport {
  readonly error: string | undefined;
  readonly success?: string | undefined;
  dismiss(): void;
}

interface ConsoleActionOptions {
  /** Fetches anew what is changed. It follows a failure: somebody else may have been first, or the answer alone was lost. */
  refresh?: () => unknown;
  /** Knows failures of its own. */
  describe?: typeof describeConsoleFailure;
}

/**
 * The changes that a page makes, each with its own words for a failure. Those that were given different ids are done in
 * their turn: lists disable only the entry that `isBusy`, and no press is lost.
 */
export function useConsoleAction({ refresh, describe = describeConsoleFailure }: ConsoleActionOptions = {}) {
  const core = useCore();
  const t = useTranslate();
  const language = useLanguage();
  const [success, setSuccess] = useState<string>();
  const isReported = useRef(false);
  const failures = useFailures();
  const nameOnceLeft = useNamingOnceLeft(useContext(PartName));
  const action = useActionLine(
    (id: string, _change: () => Promise<unknown>, _texts: FailureTexts) => id,
    (_id, change) => change(),
    (failure, id, _change, texts) =>
      nameOnceLeft(failures.note(id, translateMessage(language, describe(t, failure, texts)), texts.of)),
  );
  const busy = action.isBusy();
  // Lists disable the choices and buttons of an entry meanwhile, the one in use too.
  useKeptFocus(busy);
  const doneCount = useRef(0);
  /** What comes may have been written before a change that was made meanwhile: then it is fetched once more. */
  const renew = async () => {
    const before = doneCount.current;
    await Promise.resolve(refresh?.()).catch(() => {});
    if (doneCount.current !== before) await renew();
  };
  return {
    busy,
    /** Whether the change that was given this id is under way or waits for its turn. */
    isBusy: (id: string) => action.isBusy(id),
    error: failures.text,
    success,
    /** Says what a change has done, where that does not show by itself. */
    report(text: string): void {
      isReported.current = true;
      setSuccess(text);
    },
    /** Says why something that somebody has typed cannot even be tried, or was not needed; nothing once it can. */
    object(to: string, reason: string | undefined): void {
      if (reason === undefined) failures.forget(to);
      else failures.note(to, reason, to);
      isReported.current ||= reason !== undefined;
    },
    dismiss(): void {
      failures.dismiss();
      setSuccess(undefined);
    },
    /** Tells whether it was done. */
    async run(change: () => Promise<unknown>, texts: FailureTexts, id = ""): Promise<boolean> {
      let isDone = false;
      setSuccess(undefined);
      isReported.current = false;
      failures.forget(id);
      await action.run(
        id,
        async () => {
          await change();
          isDone = true;
        },
        texts,
      );
      if (!isDone) {
        await renew();
        return false;
      }
      doneCount.current += 1;
      // Whoever sees the list reads it there.
      if (texts.of && !isReported.current) core.speak(`${texts.of}: ${t("변경사항을 저장했습니다.")}`);
      return true;
    },
  };
}

export type ConsoleAction = ReturnType<typeof useConsoleAction>;

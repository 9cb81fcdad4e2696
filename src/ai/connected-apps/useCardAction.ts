import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { describeRefusal } from "../../lib/describe-refusal";
import { useAction } from "../../ui/useAction";
import { useKeptFocus } from "../../ui/useKeptFocus";

/** One thing at a time for a whole card, each with its own words for a failure. */
export function useCardAction() {
  const t = useTranslate();
  const action = useAction(
    (_: KnownText, perform: () => Promise<unknown>) => perform(),
    (error, failureText) => describeRefusal(error, t(failureText)),
  );
  useKeptFocus(action.busy);
  return action;
}

export type CardAction = ReturnType<typeof useCardAction>;

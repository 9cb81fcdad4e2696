import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { describeRefusal } from "../../lib/describe-refusal";
import { useActionLine } from "../../ui/useActionLine";
import { useKeptFocus } from "../../ui/useKeptFocus";

/** What is done on a card, each in its turn and with its own words for a failure. */
export function useCardAction() {
  const t = useTranslate();
  const action = useActionLine(
    (what: string, _failureText: KnownText, _perform: () => Promise<unknown>) => what,
    (_what, _failureText, perform) => perform(),
    (error, _what, failureText) => describeRefusal(error, t(failureText)),
  );
  useKeptFocus(action.isBusy());
  return action;
}

/** Connecting the card's account, and the end of that. */
export const connectionPlace = "connection";

export type CardAction = ReturnType<typeof useCardAction>;

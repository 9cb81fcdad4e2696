import { type RefObject, useLayoutEffect, useState } from "react";
import type { DailyRecapResult } from "../../../contracts/ai/recaps";

type Recap = DailyRecapResult["recap"] | undefined;

/** Holds a new report back while the person is busy below its card: it would push that away under their hand. */
export function useSteadyReport(latest: Recap, card: RefObject<HTMLElement | null>) {
  const [shown, setShown] = useState<Recap>();
  useLayoutEffect(() => {
    const isBusyBelow = card.current?.nextElementSibling?.matches(":hover, :focus-within");
    if (!isBusyBelow) setShown(latest);
  }, [latest, card]);
  return { recap: shown, isHeld: latest?.id !== shown?.id, show: () => setShown(latest) };
}

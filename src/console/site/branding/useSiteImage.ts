import { useState } from "react";
import type { Branding } from "../../../contracts/site";
import { useCore } from "../../../core/context";
import type { KnownText } from "../../../language/texts";
import { useTranslate } from "../../../language/useTranslate";
import { useConsoleAction } from "../../frame/useConsoleAction";
import { applyBranding } from "./apply-branding";

/** Changes of one picture, one at a time, with the words for how they went. */
export function useSiteImage() {
  const t = useTranslate();
  const core = useCore();
  const { run, busy, error } = useConsoleAction();
  const [done, setDone] = useState<KnownText>();
  return {
    busy,
    error,
    success: done && t(done),
    async change(request: () => Promise<Branding>, success: KnownText, otherwise: KnownText) {
      setDone(undefined);
      const isDone = await run(async () => applyBranding(core, await request()), {
        showsMessage: true,
        otherwise,
      });
      if (isDone) setDone(success);
      return isDone;
    },
  };
}

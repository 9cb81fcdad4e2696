import { useEffect, useEffectEvent } from "react";
import { useCore } from "../../core/context";
import { watch } from "../../core/watch";
import { serverBackEvent } from "../../lib/browser-session";
import { isNews } from "./message-news";

/**
 * Hears when the messages of the open conversation tell of a change, or after a break in which nobody told of any: nothing else
 * tells of what hangs off them while the panel stands beside it.
 */
export function useMessageNews(describe: Parameters<typeof isNews>[0], hear: () => void): void {
  const core = useCore();
  const tell = useEffectEvent(hear);
  useEffect(() => {
    let before = core.state.timeline;
    return watch(
      core,
      ({ timeline }) => timeline,
      (now) => {
        if (isNews(describe, before, now)) tell();
        before = now;
      },
    );
  }, [core, describe]);
  useEffect(() => {
    const listener = () => tell();
    addEventListener(serverBackEvent, listener);
    return () => removeEventListener(serverBackEvent, listener);
  }, []);
}

import { useEffect, useEffectEvent, useState } from "react";
import { getPresence } from "../../api/session";
import type { PresenceStatus } from "../../contracts/account";

/** Who of up to 100 people is around: asked when they show and whenever they change. */
export function usePresence(userIds: readonly string[]): Readonly<Record<string, PresenceStatus>> {
  const [presence, setPresence] = useState<Record<string, PresenceStatus>>({});
  const request = useEffectEvent(() => getPresence(userIds));
  const people = userIds.join("\n");
  // biome-ignore lint/correctness/useExhaustiveDependencies: asked anew for other people
  useEffect(() => {
    let isLatest = true;
    request().then(
      (answer) => {
        if (isLatest) setPresence(answer);
      },
      () => {
        // Without an answer the people stand there without their dots.
      },
    );
    return () => {
      isLatest = false;
    };
  }, [people]);
  return presence;
}

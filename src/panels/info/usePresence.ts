import { use } from "react";
import { getPresence } from "../../api/presence";
import type { PresenceStatus } from "../../contracts/presence";
import { Nearness } from "../../ui/nearness";
import { useFollowedAnswer } from "../../ui/useFollowedAnswer";

const unknown: Readonly<Record<string, PresenceStatus>> = {};
const everyMs = 60_000;

/** Who of up to 100 people is around: asked when they show, whenever they change, and now and then while they stand there. */
export function usePresence(userIds: readonly string[]): Readonly<Record<string, PresenceStatus>> {
  const key = use(Nearness) ? userIds.join("\n") : undefined;
  const { lastAnswer } = useFollowedAnswer(key, () => getPresence(userIds), { everyMs });
  return lastAnswer ?? unknown;
}

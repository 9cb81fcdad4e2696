import { getPresence } from "../../api/presence";
import type { PresenceStatus } from "../../contracts/presence";
import { useAnswer } from "../../ui/useAnswer";

const unknown: Readonly<Record<string, PresenceStatus>> = {};

/** Who of up to 100 people is around: asked when they show and whenever they change. */
export function usePresence(userIds: readonly string[]): Readonly<Record<string, PresenceStatus>> {
  return useAnswer(userIds.join("\n"), () => getPresence(userIds)).lastAnswer ?? unknown;
}

import { createContext } from "react";
import type { RetentionPolicy, RetentionTarget } from "../../../contracts/console/retention";
import { isSame } from "../../../lib/is-same";

export function getTargetKey({ type, id }: Pick<RetentionTarget, "type" | "id">): string {
  return `${type}:${id}`;
}

/** Which policy each team and channel belongs to: none belongs to two. */
export function listHolders(policies: readonly RetentionPolicy[]): ReadonlyMap<string, string> {
  return new Map(policies.flatMap(({ id, targets }) => targets.map((target) => [getTargetKey(target), id])));
}

/** A team or channel that two policies are about, with their names: its messages would have two ends. */
export function findSharedTarget(policies: readonly RetentionPolicy[]) {
  const holders = listHolders(policies);
  for (const { id, name, targets } of policies) {
    const shared = targets.find((target) => holders.get(getTargetKey(target)) !== id);
    const other = shared && policies.find((policy) => policy.id === holders.get(getTargetKey(shared)));
    if (other) return { target: shared.displayName, policies: [name, other.name] };
  }
  return undefined;
}

/** A policy that was changed here and deleted elsewhere: saving would bring back what deletes messages. */
export function findRevivedPolicy(
  before: readonly RetentionPolicy[],
  mine: readonly RetentionPolicy[],
  newest: readonly RetentionPolicy[],
): RetentionPolicy | undefined {
  return mine.find((policy) => {
    const known = before.find(({ id }) => id === policy.id);
    return known && !isSame(known, policy) && !newest.some(({ id }) => id === policy.id);
  });
}

/** `listHolders` for what a search has found: a change in one policy draws no other anew. */
export const HoldersContext = createContext<ReadonlyMap<string, string>>(new Map());

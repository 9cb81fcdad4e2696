import { createContext } from "react";
import type { RetentionPolicy, RetentionTarget } from "../../../contracts/console/retention";

export function getTargetKey({ type, id }: Pick<RetentionTarget, "type" | "id">): string {
  return `${type}:${id}`;
}

/** Which policy each team and channel belongs to: none belongs to two. */
export function listHolders(policies: readonly RetentionPolicy[]): ReadonlyMap<string, string> {
  return new Map(policies.flatMap(({ id, targets }) => targets.map((target) => [getTargetKey(target), id])));
}

/** `listHolders` for what a search has found: a change in one policy draws no other anew. */
export const HoldersContext = createContext<ReadonlyMap<string, string>>(new Map());

/*
 * Lists search results as rows, each with a button that adds the target to the policy being
 * edited. The context tells which policy holds a target, looked up by the target's key; a held
 * target gets a disabled button that says whether the holder is this policy or another. Places are
 * worked out from all results together and then help to describe each row.
 */
import { useContext } from "react";
import type { RetentionTarget } from "../../../contracts/console/retention";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { getTargetKey, HoldersContext } from "./retention-policies";
import { describeTarget, findPlaces, type PlacedTarget } from "./target-places";

interface FoundTargetsProps {
  found: readonly PlacedTarget[];
  policyId: string;
  onAdd: (target: RetentionTarget) => void;
}

/** What a search for a policy's teams and channels has found; those of another policy cannot be taken. */
export function FoundTargets({ found, policyId, onAdd }: FoundTargetsProps) {
  const t = useTranslate();
  const holders = useContext(HoldersContext);
  const places = findPlaces(found);
  // Pages may repeat some.
  const targets = new Map(found.map(({ target }) => [getTargetKey(target), target]));
  if (found.length === 0) return <p role="status">{t("일치하는 팀이나 채널이 없습니다.")}</p>;
  return (
    <ul className="retention-results">
      {[...targets].map(([key, target]) => {
        // Undefined means that the target is free. The state text is then the one for another
        // policy, but the button doesn't show it. For policy “a”, holder “a” reads as added and
        // holder “b” as taken.
        const holder = holders.get(key);
        const state = holder === policyId ? t("추가됨") : t("다른 정책에 포함됨");
        return (
          <li key={key}>
            <span>
              {target.displayName}
              <small>{describeTarget(t, target, places)}</small>
            </span>
            <Button
              small
              disabled={holder !== undefined}
              aria-label={holder === undefined ? `${target.displayName}: ${t("추가")}` : undefined}
              onClick={() => onAdd(target)}
            >
              {holder === undefined ? t("추가") : state}
            </Button>
          </li>
        );
      })}
    </ul>
  );
}

/*
 * Lets an administrator add, change and remove message retention policies without keeping the list
 * itself. The policies come in as a prop, and an edit goes out through `onChange` as a new array,
 * which has to come back as the prop before it shows. The rows get callbacks that stay the same
 * between renders and read the newest props from a ref. Which policy holds which target goes down
 * through a context, not through the rows' props.
 */
import { useCallback, useEffect, useLayoutEffect, useMemo, useRef, useState } from "react";
import type { RetentionPolicy } from "../../../contracts/console/retention";
import { useTranslate } from "../../../language/useTranslate";
import { createUuidV4 } from "../../../lib/uuid";
import { Button } from "../../../ui/Button";
import { LongList } from "../../../ui/LongList";
import { useAnswer } from "../../../ui/useAnswer";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { RetentionPolicyEditor } from "./RetentionPolicyEditor";
import { HoldersContext, listHolders } from "./retention-policies";
import { listTargetPlaces } from "./target-places";

interface RetentionPoliciesProps {
  policies: readonly RetentionPolicy[];
  /** What a new policy begins with. */
  initialDays: number;
  onChange: (policies: RetentionPolicy[]) => void;
}

/** Rules of their own for the messages of chosen teams and channels. */
export function RetentionPolicies({ policies, initialDays, onChange }: RetentionPoliciesProps) {
  const t = useTranslate();
  // Rebuilt only when the array itself is another one, so the context value stays the same object
  // through renders that merely change `addedId` or the places.
  const holders = useMemo(() => listHolders(policies), [policies]);
  // The key stays undefined while no policy has a target, since there are no chips that would need
  // a place.
  const { lastAnswer: places } = useAnswer(holders.size > 0 ? "places" : undefined, listTargetPlaces);
  // There can be a thousand policies: only the one that changes is drawn anew.
  const latest = useRef({ policies, onChange });
  // Without a dependency list this runs after each commit, so the callbacks below work on the
  // policies last rendered and not on those of the first render.
  useLayoutEffect(() => {
    latest.current = { policies, onChange };
  });
  // The empty dependency list matters: the editor is memoized, and a new function here would
  // render all the rows again at every keystroke.
  const changePolicy = useCallback((changed: RetentionPolicy) => {
    const { policies: now, onChange: change } = latest.current;
    change(now.map((policy) => (policy.id === changed.id ? changed : policy)));
  }, []);
  const removePolicy = useCallback((id: string) => {
    const { policies: now, onChange: change } = latest.current;
    change(now.filter((policy) => policy.id !== id));
  }, []);
  const list = useRef<HTMLDivElement>(null);
  const [addedId, setAddedId] = useState<string>();
  // Runs once the new row is committed. Each added policy has a fresh id, so adding two in a row
  // scrolls twice, while editing or removing one does not scroll.
  useEffect(() => {
    if (addedId === undefined) return;
    // It stands last, mostly out of sight, and wants a name. Below it shows what its search finds.
    const end = list.current?.lastElementChild;
    end?.scrollIntoView({ block: "end" });
    const added = end?.querySelector(".retention-policy:last-child");
    added?.scrollIntoView({ block: "center" });
    added?.querySelector("input")?.select();
  }, [addedId]);
  const addPolicy = () => {
    const now = new Date().toISOString();
    const policy: RetentionPolicy = {
      id: createUuidV4(),
      name: t("새 보존 정책"),
      messageRetentionDays: initialDays,
      enabled: true,
      targets: [],
      createdAt: now,
      updatedAt: now,
    };
    // The new policy has to go last, because the effect above looks for it at the end of the list.
    onChange([...policies, policy]);
    setAddedId(policy.id);
  };
  return (
    <ConsoleCard
      title={t("팀 및 채널별 메시지 정책")}
      description={t("채널 정책이 팀 정책보다 우선하며, 한 대상에는 하나의 정책만 지정할 수 있습니다.")}
      headerEnd={
        <Button small icon="plus" onClick={addPolicy}>
          {t("정책 추가")}
        </Button>
      }
    >
      <HoldersContext value={holders}>
        <div ref={list} className="retention-policies" hidden={policies.length === 0}>
          <LongList rows={policies}>
            {(part) =>
              part.map((policy) => (
                <RetentionPolicyEditor
                  key={policy.id}
                  policy={policy}
                  places={places}
                  onChange={changePolicy}
                  onRemove={removePolicy}
                />
              ))
            }
          </LongList>
        </div>
      </HoldersContext>
      {policies.length === 0 && <p>{t("별도 적용 중인 팀 또는 채널 정책이 없습니다.")}</p>}
    </ConsoleCard>
  );
}

/*
 * Draws the form of a single policy and holds no state of its own. Each field hands back a full
 * copy of the policy with one property replaced, and the list puts that copy in the place of the
 * one with the same id. Being memoized, it renders again only if one of its props, the language or
 * other context it reads changes, which relies on the list passing stable callbacks and leaving
 * untouched policies as the same objects.
 */
import "./RetentionPolicyEditor.css";
import { memo } from "react";
import {
  maxPolicyNameLength,
  maxRetentionDays,
  type RetentionPolicy,
} from "../../../contracts/console/retention";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { CheckRow } from "../../../ui/CheckRow";
import { Chips } from "../../../ui/Chips";
import { TextField } from "../../../ui/TextField";
import { NumberField } from "../../frame/NumberField";
import { RetentionTargetSearch } from "./RetentionTargetSearch";
import { getTargetKey } from "./retention-policies";
import { describeTarget, type TargetPlaces } from "./target-places";

interface RetentionPolicyEditorProps {
  policy: RetentionPolicy;
  /** Nothing until they are known. */
  places: TargetPlaces | undefined;
  /**
   * Takes the complete policy, not just the changed part; its `id` must stay as it was, as the
   * list finds the entry to replace by it.
   */
  onChange: (policy: RetentionPolicy) => void;
  onRemove: (id: string) => void;
}

/** One policy and the teams and channels that it is about. */
export const RetentionPolicyEditor = memo(function RetentionPolicyEditor({
  policy,
  places,
  onChange,
  onRemove,
}: RetentionPolicyEditorProps) {
  const t = useTranslate();
  const { targets } = policy;
  // Chips go by type and id together, so a team and a channel with equal ids remain two chips, and
  // removing one leaves the other. Until the places are known, a chip's detail names only the kind
  // of target.
  return (
    <fieldset className="retention-policy" aria-label={policy.name}>
      <div className="retention-policy-rule">
        <TextField
          label={t("정책 이름")}
          required
          maxLength={maxPolicyNameLength}
          value={policy.name}
          onChange={(name) => onChange({ ...policy, name })}
        />
        <NumberField
          label={t("보존 기간")}
          unit={t("일")}
          min={1}
          max={maxRetentionDays}
          value={policy.messageRetentionDays}
          onChange={(messageRetentionDays) => onChange({ ...policy, messageRetentionDays })}
        />
        <CheckRow
          title={t("활성화")}
          checked={policy.enabled}
          onToggle={() => onChange({ ...policy, enabled: !policy.enabled })}
        />
        <Button kind="quiet" onClick={() => onRemove(policy.id)}>
          {t("정책 삭제")}
        </Button>
      </div>
      <Chips
        label={t("적용 대상")}
        chips={targets.map((target) => ({
          id: getTargetKey(target),
          label: target.displayName,
          detail: describeTarget(t, target, places),
        }))}
        describeRemoval={({ label }) => `${label}: ${t("대상 제거")}`}
        onRemove={(key) =>
          onChange({ ...policy, targets: targets.filter((target) => getTargetKey(target) !== key) })
        }
      />
      <RetentionTargetSearch
        policyId={policy.id}
        onAdd={(target) => onChange({ ...policy, targets: [...targets, target] })}
      />
    </fieldset>
  );
});

/*
 * Draws the form for one memory (its kind, title, content and the features that may use it) and
 * keeps no state of its own. Each control hands up a partial change with just the field that was
 * touched; the owner merges it and passes the result back as `memory`. The feature checks hand up
 * a whole new list instead of a single feature.
 */
import {
  type AiMemoryUpdate,
  type MemoryFeature,
  maxMemoryLength,
  maxMemoryTitleLength,
} from "../../contracts/ai/memories";
import { useTranslate } from "../../language/useTranslate";
import { keysOf } from "../../lib/keys-of";
import { CheckRow } from "../../ui/CheckRow";
import { SelectField } from "../../ui/SelectField";
import { TextAreaField } from "../../ui/TextAreaField";
import { TextField } from "../../ui/TextField";
import { memoryFeatures, memoryKinds } from "./labels";

interface MemoryFieldsProps {
  memory: AiMemoryUpdate;
  disabled: boolean;
  /**
   * Gets only the touched field, such as `{ title }`, so the owner must merge it over what it
   * holds; replacing would lose the other fields.
   */
  onChange: (change: Partial<AiMemoryUpdate>) => void;
}

/** What there is to say of one memory. Whoever holds it knows what of it is still to be saved. */
export function MemoryFields({ memory, disabled, onChange }: MemoryFieldsProps) {
  const t = useTranslate();
  return (
    <>
      <SelectField
        label={t("메모리 유형")}
        options={keysOf(memoryKinds).map((value) => ({ value, label: t(memoryKinds[value]) }))}
        value={memory.kind}
        disabled={disabled}
        onChange={(kind) => onChange({ kind })}
      />
      <TextField
        label={t("메모리 제목")}
        maxLength={maxMemoryTitleLength}
        data-draft
        value={memory.title}
        disabled={disabled}
        onChange={(title) => onChange({ title })}
      />
      <TextAreaField
        label={t("메모리 내용")}
        rows={3}
        maxLength={maxMemoryLength}
        data-draft
        value={memory.content}
        disabled={disabled}
        onChange={(content) => onChange({ content })}
      />
      <MemoryFeatureChecks
        value={memory.allowedFeatures}
        disabled={disabled}
        onChange={(allowedFeatures) => onChange({ allowedFeatures })}
      />
    </>
  );
}

interface MemoryFeatureChecksProps {
  value: readonly MemoryFeature[];
  disabled: boolean;
  /**
   * Gets a new array, never the old one altered. A newly ticked feature goes to the end, so the
   * order is that of ticking.
   */
  onChange: (value: MemoryFeature[]) => void;
}

/** Where a memory may be used: in one place at least. */
function MemoryFeatureChecks({ value, disabled, onChange }: MemoryFeatureChecksProps) {
  const t = useTranslate();
  return (
    <div className="ai-memory-features">
      {keysOf(memoryFeatures).map((feature) => {
        // The last ticked feature is locked: with only "assistant.ask" in the list its row is
        // disabled, while "writing.transform" can still be added. Once both are ticked, either can
        // go.
        const isAllowed = value.includes(feature);
        return (
          <CheckRow
            key={feature}
            title={t(memoryFeatures[feature])}
            checked={isAllowed}
            disabled={disabled || (isAllowed && value.length === 1)}
            onToggle={() =>
              onChange(isAllowed ? value.filter((one) => one !== feature) : [...value, feature])
            }
          />
        );
      })}
    </div>
  );
}

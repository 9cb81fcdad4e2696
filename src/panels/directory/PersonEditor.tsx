/*
 * Edits the placement of one person: who manages it, the main unit, further units, position and
 * role. The form copies the person into its own state on mount and does not follow later changes
 * of the prop, so the caller has to give a new key for another person. The chosen units are
 * checked against the current units on each render, and onSave receives the checked values.
 */
import "./PersonEditor.css";
import { useState } from "react";
import {
  type DirectoryPerson,
  type DirectoryPersonSave,
  type DirectorySource,
  maxPositionLength,
} from "../../contracts/directory";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { isSame } from "../../lib/is-same";
import { Callout } from "../../ui/Callout";
import { SelectField } from "../../ui/SelectField";
import { TextField } from "../../ui/TextField";
import { DirectoryEditor } from "./DirectoryEditor";
import type { ListedUnit } from "./directory-index";

interface PersonEditorProps {
  person: DirectoryPerson;
  units: readonly ListedUnit[];
  isBusy: boolean;
  /**
   * The revision is left to the caller, who knows the latest one when the save goes out.
   */
  onSave: (place: Omit<DirectoryPersonSave, "revision">) => void;
  onClose: () => void;
}

/**
 * The order matters: without directoryAvailable only the first entry is offered, which has to be
 * the manual one.
 */
const sources: { value: DirectorySource; label: KnownText }[] = [
  { value: "manual", label: "직접 관리" },
  { value: "directory", label: "LDAP 정보 사용" },
];

/** Says where a person stands: by hand, or as the company's own records have it. */
export function PersonEditor({ person, units, isBusy, onSave, onClose }: PersonEditorProps) {
  const t = useTranslate();
  const { accountId, displayName, directoryAvailable } = person;
  const [source, setSource] = useState<DirectorySource>(person.source);
  // The empty string stands for no unit, because the select field needs a string; on saving it
  // becomes null again.
  const [wantedUnitId, setUnitId] = useState(person.unitId ?? "");
  const [wantedSecondaryIds, setSecondaryIds] = useState<readonly string[]>(person.secondaryUnitIds);
  const [position, setPosition] = useState(person.position);
  const [role, setRole] = useState(person.role);

  // The directory may have lost a unit since it was chosen.
  const isListed = (id: string) => units.some(({ unit }) => unit.id === id);
  // Only the checked value is replaced. Should the unit come back with a refresh, the choice is
  // there again.
  const unitId = isListed(wantedUnitId) ? wantedUnitId : "";
  const secondaryUnitIds = wantedSecondaryIds.filter(isListed);
  const isSynchronised = source === "directory";
  // Compares what was wanted, not what is still listed. If the person's unit "design" vanishes,
  // unitId turns "" but both sides here still hold "design", so that alone is no change by the
  // user. Position and role take no part.
  const isChanged = !isSame(
    [source, wantedUnitId, wantedSecondaryIds],
    [person.source, person.unitId ?? "", person.secondaryUnitIds],
  );

  // With the directory as source the main unit and the position are locked, yet their present
  // values are still handed to onSave. Further units and the role stay open to editing.
  return (
    <DirectoryEditor
      label={t("구성원 소속 편집")}
      title={t(`${displayName} · 소속 편집`, `${displayName} · Placement`)}
      isBusy={isBusy}
      isChanged={isChanged}
      onSubmit={() => onSave({ accountId, source, unitId: unitId || null, secondaryUnitIds, position, role })}
      onClose={onClose}
    >
      <SelectField
        label={t("관리 방식")}
        options={(directoryAvailable ? sources : sources.slice(0, 1)).map(({ value, label }) => ({
          value,
          label: t(label),
        }))}
        value={source}
        onChange={setSource}
      />
      {isSynchronised && (
        <Callout>
          {t("저장하면 최근 연동된 부서와 직급을 적용합니다. 겸직과 직책은 아래에서 별도로 관리합니다.")}
        </Callout>
      )}
      <SelectField
        label={t("주 소속")}
        options={[
          { value: "", label: t("소속 미지정") },
          ...units.map(({ unit, path }) => ({ value: unit.id, label: path })),
        ]}
        value={unitId}
        disabled={isSynchronised}
        onChange={(chosen) => {
          // A unit cannot be both main and further: with "web" and "sales" ticked, choosing "web"
          // as main leaves "sales". The former main unit is not ticked in return. The checkboxes
          // below leave out the main unit for the same reason.
          setUnitId(chosen);
          setSecondaryIds(secondaryUnitIds.filter((id) => id !== chosen));
        }}
      />
      <TextField
        label={t("직급")}
        maxLength={maxPositionLength}
        value={position}
        disabled={isSynchronised}
        onChange={setPosition}
      />
      <TextField
        label={t("직책")}
        placeholder={t("예: 사업부장, 팀장")}
        maxLength={maxPositionLength}
        value={role}
        onChange={setRole}
      />
      <fieldset>
        <legend className="field-label">{t("겸직 소속")}</legend>
        <div className="person-editor-units">
          {units.map(
            ({ unit: { id }, path }) =>
              id !== unitId && (
                <label key={id} className="person-editor-unit">
                  <input
                    type="checkbox"
                    checked={secondaryUnitIds.includes(id)}
                    onChange={({ target }) =>
                      setSecondaryIds(
                        target.checked
                          ? [...secondaryUnitIds, id]
                          : secondaryUnitIds.filter((one) => one !== id),
                      )
                    }
                  />
                  {path}
                </label>
              ),
          )}
        </div>
      </fieldset>
    </DirectoryEditor>
  );
}

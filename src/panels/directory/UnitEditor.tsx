/*
 * Edits the name, parent and order of a unit, new or existing, and hands the result to the caller,
 * who saves it. The fields start from the draft once per mount; the list of parents follows the
 * index on each render. Whether the draft has an id decides the title and whether deleting is
 * offered.
 */
import { useState } from "react";
import { type DirectoryUnit, maxUnitNameLength, maxUnitOrder } from "../../contracts/directory";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { SelectField } from "../../ui/SelectField";
import { TextField } from "../../ui/TextField";
import { DirectoryEditor } from "./DirectoryEditor";
import { type DirectoryIndex, findPossibleParents } from "./directory-index";

/** A unit before it is saved; a new one has no id. */
export type UnitDraft = Pick<DirectoryUnit, "name" | "parentId" | "sortOrder"> & Partial<DirectoryUnit>;

interface UnitEditorProps {
  unit: UnitDraft;
  index: DirectoryIndex;
  isBusy: boolean;
  /**
   * Receives the draft with the edited fields laid over it, so an id it came with is kept.
   */
  onSave: (unit: UnitDraft) => void;
  onDelete: (id: string) => void;
  onClose: () => void;
}

/** Names a unit and puts it in its place. */
export function UnitEditor({ unit, index, isBusy, onSave, onDelete, onClose }: UnitEditorProps) {
  const t = useTranslate();
  const [name, setName] = useState(unit.name);
  const [wantedParentId, setParentId] = useState(unit.parentId ?? "");
  // Held as text so the field can be empty while typing. Number turns "12" into 12 and an empty
  // field into 0.
  const [sortOrder, setSortOrder] = useState(String(unit.sortOrder));
  const { id } = unit;

  // The top comes first with an empty value, saved as null. findPossibleParents leaves out the
  // unit itself and those below it, which would otherwise close a circle.
  const parents = [
    { value: "", label: t("최상위 조직") },
    ...findPossibleParents(index, id).map((listed) => ({ value: listed.unit.id, label: listed.path })),
  ];
  // The chosen one may have gone meanwhile.
  const parentId = parents.some(({ value }) => value === wantedParentId) ? wantedParentId : "";

  // isChanged looks at the wanted parent, so a parent that vanished meanwhile does not count as a
  // change, although the field then shows the top.
  return (
    <DirectoryEditor
      label={t("조직 편집")}
      title={t(id === undefined ? "새 조직" : "조직 편집")}
      isBusy={isBusy}
      isChanged={wantedParentId !== (unit.parentId ?? "")}
      onSubmit={() => onSave({ ...unit, name, parentId: parentId || null, sortOrder: Number(sortOrder) })}
      onClose={onClose}
      extraAction={
        id !== undefined && (
          <Button
            kind="quiet"
            className="directory-editor-delete"
            onClick={() => {
              // The browser's own question halts the page until it is answered; onDelete runs only
              // on consent.
              const question = t(
                "이 조직을 삭제할까요? 구성원이나 하위 조직이 있는 경우 먼저 이동해야 합니다.",
              );
              if (confirm(question)) onDelete(id);
            }}
          >
            {t("조직 삭제")}
          </Button>
        )
      }
    >
      <TextField
        autoFocus
        required
        label={t("조직 이름")}
        maxLength={maxUnitNameLength}
        value={name}
        onChange={setName}
      />
      <SelectField label={t("상위 조직")} options={parents} value={parentId} onChange={setParentId} />
      <TextField
        type="number"
        label={t("표시 순서")}
        min={0}
        max={maxUnitOrder}
        value={sortOrder}
        onChange={setSortOrder}
      />
    </DirectoryEditor>
  );
}

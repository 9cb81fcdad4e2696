/*
 * Lists the saved memories as cards that can be edited or deleted, with a link to export them when
 * there is at least one. A card keeps just the fields changed in it and lays them over the memory
 * it is given, so a renewed list shows through wherever nothing was typed. Saving and deleting run
 * at a place named by the memory's id, which ties the message to that card.
 */
import { useState } from "react";
import { deleteAiMemory, listAiMemories, updateAiMemory } from "../../api/ai/memories";
import { removeOnce } from "../../api/unanswered";
import type { AiMemory, AiMemoryUpdate } from "../../contracts/ai/memories";
import { countOf } from "../../language/count-of";
import { useTranslate } from "../../language/useTranslate";
import { isSame } from "../../lib/is-same";
import { saveOnNewest } from "../../lib/rebase-record";
import { Button } from "../../ui/Button";
import { useKeptFocus } from "../../ui/useKeptFocus";
import { MemoryFields } from "./MemoryFields";
import type { MemoryWork } from "./memory-work";

interface SavedMemoriesProps {
  memories: readonly AiMemory[];
  work: MemoryWork;
  /**
   * Takes a function and not a finished list, so a late result is applied to the list the owner
   * holds by then.
   */
  onChange: (change: (memories: readonly AiMemory[]) => readonly AiMemory[]) => void;
}

/** What the assistant remembers, to be changed, taken away or taken along. */
export function SavedMemories({ memories, work, onChange }: SavedMemoriesProps) {
  const t = useTranslate();
  const count = memories.length;
  return (
    <section className="ai-memory-section">
      <header className="ai-memory-header">
        <h3>{t("저장된 개인 메모리")}</h3>
        <span className="ai-memory-hint">{t(`${count}개`, countOf(count, "item"))}</span>
        {count > 0 && (
          <a className="button button-quiet button-small" href="/api/v1/ai/memories/export" download>
            {t("JSON 내보내기")}
          </a>
        )}
      </header>
      {count === 0 && <p className="ai-memory-hint">{t("확정한 메모리가 아직 없습니다.")}</p>}
      {memories.map((memory) => (
        <SavedMemory key={memory.id} memory={memory} work={work} onChange={onChange} />
      ))}
    </section>
  );
}

interface SavedMemoryProps extends Omit<SavedMemoriesProps, "memories"> {
  memory: AiMemory;
}

/**
 * Leaves out the id and whatever else a memory carries, so comparing and saving deal with the
 * editable fields alone.
 */
const pickFields = ({ kind, title, content, allowedFeatures }: AiMemory): AiMemoryUpdate => ({
  kind,
  title,
  content,
  allowedFeatures,
});

function SavedMemory({ memory, work: { isBusy, run, describe }, onChange }: SavedMemoryProps) {
  const t = useTranslate();
  const { id } = memory;
  const busy = isBusy(id);
  useKeptFocus(busy);
  const known = pickFields(memory);
  /** What was changed here; the rest follows what other devices save. */
  const [changes, setChanges] = useState<Partial<AiMemoryUpdate>>({});
  // With "A" and "x" known as title and content, and the title changed to "B", this gives "B" and
  // "x". If another device then saves "y" as content, a renewed list gives "B" and "y".
  const edited = { ...known, ...changes };
  const isBlank = edited.title.trim() === "" || edited.content.trim() === "";
  const save = async () => {
    const saved = await saveOnNewest({
      before: known,
      mine: { ...edited, title: edited.title.trim(), content: edited.content.trim() },
      // A memory that is no longer listed falls back to the one shown here, so reading still has a
      // result.
      read: async () => pickFields((await listAiMemories()).find((one) => one.id === id) ?? memory),
      save: (fields) => updateAiMemory(id, fields),
    });
    // Reached only after a successful save; a failure keeps the edits. Left in place, they would
    // go on covering whatever is saved later.
    setChanges({});
    onChange((all) => all.map((one) => (one.id === id ? saved : one)));
    return t("메모리를 수정했습니다.");
  };
  const remove = async () => {
    // The second function answers whether the memory has gone from the saved list.
    await removeOnce(
      () => deleteAiMemory(id),
      async () => (await listAiMemories()).every((one) => one.id !== id),
    );
    onChange((all) => all.filter((one) => one.id !== id));
    return undefined;
  };
  // Compares values, so typing a field back to what it was counts as unchanged.
  return (
    <article className="ai-memory-card" data-unsaved={!isSame(edited, known) || undefined}>
      <MemoryFields
        memory={edited}
        disabled={busy}
        onChange={(change) => setChanges((now) => ({ ...now, ...change }))}
      />
      {describe(id)}
      <footer className="ai-memory-buttons">
        <Button small kind="danger" disabled={busy} onClick={() => run(id, remove)}>
          {t("삭제", "Delete")}
        </Button>
        <Button small disabled={busy || isBlank} onClick={() => run(id, save)}>
          {t("저장")}
        </Button>
      </footer>
    </article>
  );
}

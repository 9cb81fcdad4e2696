/*
 * Lets the person choose and edit the candidates of one import, then confirms them as memories or
 * discards the import. The edits live in local state, copied once from `reviewed`, so the owner
 * keys this component by import id to start afresh with another one. Both endings run at the
 * import place and call `onEnd` only once they have succeeded: with saved memories, or with an
 * empty list after discarding. An error skips `onEnd`, so the candidates stay as edited for
 * another try.
 */
import { useLayoutEffect, useRef, useState } from "react";
import {
  confirmAiMemoryImport,
  deleteAiMemoryImport,
  listAiMemories,
  listAiMemoryImports,
} from "../../api/ai/memories";
import { removeOnce } from "../../api/unanswered";
import type { AiMemory, MemoryCandidate, MemoryImport } from "../../contracts/ai/memories";
import type { Translate } from "../../language/translate";
import { useTranslate } from "../../language/useTranslate";
import { isSame } from "../../lib/is-same";
import { ActionButton } from "../../ui/ActionButton";
import { Button } from "../../ui/Button";
import { CheckRow } from "../../ui/CheckRow";
import { focusPlace } from "../../ui/focus";
import { MemoryFields } from "./MemoryFields";
import { importPlace, type MemoryWork } from "./memory-work";

interface MemoryReviewProps {
  reviewed: MemoryImport;
  work: MemoryWork;
  /** With what has been saved of it. */
  onEnd: (saved: readonly AiMemory[]) => void;
}

/** Saves the reviewed memories. They may be there already: an answer was lost, or another device was quicker. */
async function confirmOnce(
  importId: string,
  candidates: readonly MemoryCandidate[],
  t: Translate,
): Promise<readonly AiMemory[]> {
  try {
    return await confirmAiMemoryImport(importId, candidates);
  } catch (failure) {
    // If the listing fails too, the empty list makes `isDone` false, and the first failure is
    // thrown rather than this one.
    const imports = await listAiMemoryImports().catch(() => []);
    const isDone = imports.some(({ id, status }) => id === importId && status === "confirmed");
    if (!isDone) throw failure;
    // The import is confirmed, but perhaps with other words than these, so the saved memories have
    // to show whether this person's choice is among them.
    const saved = await listAiMemories();
    const isSaved = ({ title, content }: MemoryCandidate) =>
      saved.some((one) => one.title === title.trim() && one.content === content.trim());
    // Candidates that were not selected have no say here. What is returned is the whole saved
    // list, not just the new memories; the owner joins it by id, so nothing shows twice.
    if (candidates.filter(({ selected }) => selected).every(isSaved)) return saved;
    throw new Error(t("다른 기기에서 먼저 확정했습니다. 여기에서 바꾼 내용은 저장되지 않았습니다."));
  }
}

/** The person decides what is kept of an import, and in which words. */
export function MemoryReview({ reviewed, work: { isBusy, run }, onEnd }: MemoryReviewProps) {
  const t = useTranslate();
  const busy = isBusy(importPlace);
  const [candidates, setCandidates] = useState(reviewed.candidates);
  const section = useRef<HTMLElement>(null);
  // Runs once, before the browser paints. Focus falls back to the body when the focused element is
  // removed; if it is anywhere else, it stays there.
  useLayoutEffect(() => {
    // The button that asked for it has gone.
    if (section.current && document.activeElement === document.body) focusPlace(section.current);
  }, []);
  const count = candidates.filter(({ selected }) => selected).length;
  // Works on the latest state, so changes in quick succession build on one another instead of the
  // last one undoing the others.
  const change = (id: string, next: Partial<MemoryCandidate>) =>
    setCandidates((all) => all.map((one) => (one.id === id ? { ...one, ...next } : one)));
  const discard = async () => {
    // The second function answers whether the import is out of review: it counts as gone when it
    // is no longer listed, or is listed with another status.
    await removeOnce(
      () => deleteAiMemoryImport(reviewed.id),
      async () =>
        (await listAiMemoryImports()).every(({ id, status }) => id !== reviewed.id || status !== "review"),
    );
    onEnd([]);
    return undefined;
  };
  const confirm = async () => {
    // Only selected candidates can be blank in a way that matters; an empty title on one that is
    // not kept does not stop the rest.
    const isBlank = ({ selected, title, content }: MemoryCandidate) =>
      selected && (title.trim() === "" || content.trim() === "");
    if (candidates.some(isBlank)) throw new Error(t("저장할 항목마다 제목과 내용을 입력해 주세요."));
    onEnd(await confirmOnce(reviewed.id, candidates, t));
    return t("검토한 개인 메모리를 저장했습니다.");
  };
  // `|| undefined` leaves `data-unsaved` off when nothing differs; React would write a plain false
  // as the text "false", and the attribute would still be there.
  return (
    <section
      ref={section}
      className="ai-memory-section"
      data-unsaved={!isSame(candidates, reviewed.candidates) || undefined}
    >
      <header className="ai-memory-header">
        <h3>{t("가져온 후보 검토")}</h3>
        <Button small disabled={busy} onClick={() => run(importPlace, discard)}>
          {t("가져오기 폐기")}
        </Button>
      </header>
      <p className="ai-memory-hint">
        {t(
          `저장할 항목만 확인하세요. ${count}개 선택됨`,
          `Confirm only what should be kept (${count} selected).`,
        )}
      </p>
      {candidates.map(({ id, selected, ...memory }) => (
        <article key={id} className="ai-memory-card" data-selected={selected}>
          <CheckRow
            title={t("저장", "Keep")}
            checked={selected}
            disabled={busy}
            onToggle={() => change(id, { selected: !selected })}
          />
          <MemoryFields memory={memory} disabled={busy || !selected} onChange={(next) => change(id, next)} />
        </article>
      ))}
      <ActionButton
        kind="primary"
        busy={busy}
        busyLabel={t("저장 중…")}
        disabled={count === 0}
        onClick={() => run(importPlace, confirm)}
      >
        {t("선택한 메모리 확정")}
      </ActionButton>
    </section>
  );
}

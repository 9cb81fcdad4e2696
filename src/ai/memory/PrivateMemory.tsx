/*
 * Loads the import under review and the saved memories together, and shows the importer or the
 * review above the saved list. The children hand their results up and `update` writes them into
 * the answer, so an import passes from importer to review to saved memories without a reload.
 * Their actions share one `work` object, which runs them and keeps one message for each place.
 * Polling renews the answer unless something is being loaded, written or run.
 */
import "./PrivateMemory.css";
import { type ReactNode, useRef, useState } from "react";
import { listAiMemories, listAiMemoryImports } from "../../api/ai/memories";
import { isGone } from "../../api/unanswered";
import type { AiMemory, MemoryImport } from "../../contracts/ai/memories";
import { useTranslate } from "../../language/useTranslate";
import { describeRefusal } from "../../lib/describe-refusal";
import { speaksToPeople } from "../../lib/speaks-to-people";
import { Callout } from "../../ui/Callout";
import { Icon } from "../../ui/Icon";
import { Loading } from "../../ui/Loading";
import { hasUnsavedText } from "../../ui/unsaved-text";
import { useActionLine } from "../../ui/useActionLine";
import { useAnswer } from "../../ui/useAnswer";
import { usePolling } from "../../ui/usePolling";
import { useFailureTeller, useInSight } from "../panel/KeptView";
import { MemoryImporter } from "./MemoryImporter";
import { MemoryReview } from "./MemoryReview";
import { importPlace, type MemoryWork } from "./memory-work";
import { SavedMemories } from "./SavedMemories";

interface Known {
  /**
   * Undefined when no import has the status "review". This decides whether the review or the
   * importer is shown.
   */
  reviewed: MemoryImport | undefined;
  memories: readonly AiMemory[];
}

async function loadKnown(): Promise<Known> {
  // The requests run side by side, and if one fails the whole load fails, so a list is never shown
  // without knowing about the import.
  const [imports, memories] = await Promise.all([listAiMemoryImports(), listAiMemories()]);
  return { reviewed: imports.find(({ status }) => status === "review"), memories };
}

/**
 * Puts the saved ones first and drops known ones with the same id: saved 2 and 3 joined to known 1
 * and 2 gives 2, 3, 1, with the saved form of 2.
 */
function joinMemories(saved: readonly AiMemory[], known: readonly AiMemory[]): AiMemory[] {
  return [...saved, ...known.filter(({ id }) => !saved.some((one) => one.id === id))];
}

/** What the assistant remembers of the person, and what it is to take over from another one. */
export function PrivateMemory() {
  const t = useTranslate();
  const tellAway = useFailureTeller(t("나만의 암호화 메모리"));
  const { answer, failure, isPending, reload, update } = useAnswer("memories", loadKnown);
  // Messages by place: the import place or the id of a memory. A new message replaces the earlier
  // one at its place and leaves the others alone.
  const [told, setTold] = useState<Readonly<Record<string, ReactNode>>>({});
  const tell = (place: string, message: ReactNode) => setTold((all) => ({ ...all, [place]: message }));
  const describeFailure = (error: unknown) => {
    if (isGone(error)) return t("다른 곳에서 이미 삭제되었습니다.");
    return speaksToPeople(error) ? error.message : t("요청을 처리하지 못했습니다.", "The request failed.");
  };
  const line = useActionLine(
    (place: string, _: () => Promise<string | undefined>) => place,
    async (place, perform) => {
      // Clears the last message before the action begins, so an old success is not taken for the
      // outcome of this one.
      tell(place, undefined);
      try {
        const text = await perform();
        if (text) tell(place, <Callout kind="success">{text}</Callout>);
      } catch (error) {
        tell(place, <Callout kind="danger">{describeFailure(error)}</Callout>);
        // Thrown on after it has been shown, so that the line learns of the failure and does not
        // take the action for done.
        throw error;
      }
    },
    (error) => tellAway(describeFailure(error)),
  );
  const work: MemoryWork = {
    isBusy: line.isBusy,
    // Callers get no promise back; they learn the outcome through `isBusy` and `describe`.
    run: (place, perform) => void line.run(place, perform),
    describe: (place) => told[place],
  };
  const view = useRef<HTMLDivElement>(null);
  const renew = () => {
    // Whoever is writing here goes on with what they see: it is saved on top of the newest.
    const isWriting = view.current !== null && hasUnsavedText(view.current);
    if (!isPending && !isWriting && !line.isBusy()) reload();
  };
  usePolling(renew, { isActive: useInSight() });
  // Only a load without any answer hides the view. A later one keeps the cards mounted, and with
  // them what has been typed there.
  if (isPending && !answer) return <Loading text={t("개인 메모리를 불러오는 중…")} />;

  // `failure` and `answer` are tested apart, so a failed reload can stand above the memories that
  // were loaded before it.
  return (
    <div ref={view} className="ai-memory">
      <div className="ai-memory-privacy">
        <Icon name="lock" size={16} />
        <div>
          <strong>{t("나만의 암호화 메모리")}</strong>
          <p>
            {t("관리자는 기능 사용 여부만 설정하며 내용을 볼 수 없습니다. 가져온 원문은 저장하지 않습니다.")}
          </p>
        </div>
      </div>
      {failure && (
        <Callout kind="danger" onRetry={reload}>
          {describeRefusal(failure.error, t("메모리를 불러오지 못했습니다."))}
        </Callout>
      )}
      {answer?.reviewed && (
        <MemoryReview
          key={answer.reviewed.id}
          reviewed={answer.reviewed}
          work={work}
          onEnd={(saved) =>
            update(({ memories }) => ({ reviewed: undefined, memories: joinMemories(saved, memories) }))
          }
        />
      )}
      {answer && !answer.reviewed && (
        <MemoryImporter
          work={work}
          onImport={(reviewed) => update(({ memories }) => ({ reviewed, memories }))}
        />
      )}
      {work.describe(importPlace)}
      {answer && (
        <SavedMemories
          memories={answer.memories}
          work={work}
          onChange={(change) =>
            update(({ reviewed, memories }) => ({ reviewed, memories: change(memories) }))
          }
        />
      )}
    </div>
  );
}

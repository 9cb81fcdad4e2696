/*
 * Lays out a finished summary as a fixed row of sections and a footer that tells how many messages
 * it rests on. Each finding carries message ids, which are matched against the sources of the
 * result to become buttons. A button opens its source by way of lookUp.
 */
import type { LocalAiSummaryResult, SummaryFindingSet } from "../../contracts/ai/summaries";
import { useCore } from "../../core/context";
import { countOf } from "../../language/count-of";
import type { KnownText } from "../../language/texts";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { numberFormat } from "../../lib/format";
import { lookUp } from "../questions/focus-question-field";
import { openAiSource } from "../sources/open-source";

/**
 * The order here is the order on the page. The type rejects a field that the finding set does not
 * have, but it does not notice one that is left out: a new kind of finding stays unseen until it
 * gets a row here. A section without findings keeps its heading and says that there are none.
 */
const selectionSummarySections: readonly (readonly [keyof SummaryFindingSet, KnownText])[] = [
  ["highlights", "주요 내용"],
  ["decisions", "결정사항"],
  ["actionItems", "할 일"],
  ["openQuestions", "미해결 질문"],
];

/** What a summary has found, each with the ways to the messages that say so. */
export function SummaryFindings({ result }: { result: LocalAiSummaryResult }) {
  const t = useTranslate();
  const language = useLanguage();
  const core = useCore();
  const { summary, sources, inputMessageCount: count, truncated } = result;
  return (
    <>
      {selectionSummarySections.map(([field, heading]) => (
        <section key={field} className="ai-findings">
          <h4>{t(heading)}</h4>
          {summary[field].length === 0 && <p>{t("확인된 항목이 없습니다.")}</p>}
          <ul>
            {summary[field].map(({ text, sourceMessageIds }, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: a summary never changes
              <li key={index}>
                {text}{" "}
                {sourceMessageIds.map((id, position) => {
                  // An id without a source gives undefined, which React renders as nothing. The
                  // number on a button is the id's place in the finding's own list, so with ids a,
                  // b, c and no source for b the buttons read 1 and 3.
                  const source = sources.find(({ messageId }) => messageId === id);
                  return (
                    source && (
                      <button
                        key={id}
                        type="button"
                        className="ai-source"
                        onClick={() => lookUp(() => openAiSource(core, source))}
                      >
                        {t("원문")} {position + 1}
                      </button>
                    )
                  );
                })}
              </li>
            ))}
          </ul>
        </section>
      ))}
      <footer className="ai-answer-basis">
        {t(`${numberFormat(language).format(count)} 개 메시지`, countOf(count, "message"))}
        {truncated && ` · ${t("입력 한도까지 요약됨")}`}
      </footer>
    </>
  );
}

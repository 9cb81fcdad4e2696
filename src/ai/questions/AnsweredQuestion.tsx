/*
 * Draws one answered turn: the question's bubble, the answer card with its time, a calendar action
 * where the turn has one, and a line on what the answer was made from. A source is opened either
 * from within the answer's text or from the list below it. Both ways lead to the same handler,
 * which takes the source's index in `sources`. The component is memoized, so a redraw of the list
 * around it passes it by as long as it gets the same turn object.
 */
import "./AnsweredQuestion.css";
import { memo, Suspense } from "react";
import type { AssistantTurn } from "../../contracts/ai/assistant";
import { useCore, usePreferences } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { dateTimeFormat } from "../../lib/format";
import { Icon } from "../../ui/Icon";
import { AssistantText } from "../AssistantText";
import { CalendarAction } from "../panel/panel-parts";
import { describeSource } from "../sources/describe-source";
import { openAiSource } from "../sources/open-source";
import { describeBasis } from "./describe-basis";
import { lookUp } from "./focus-question-field";
import { QuestionBubble } from "./QuestionBubble";

/** A question with its answer and what that rests on. */
export const AnsweredQuestion = memo(function AnsweredQuestion({ turn }: { turn: AssistantTurn }) {
  const t = useTranslate();
  const core = useCore();
  const preferences = usePreferences();
  const { id, question, answer, sources, calendarAction, scope, askedAt, createdAt } = turn;
  // Indexes count from 0. One outside the list, such as 2 where there are two sources, finds
  // undefined, and nothing opens.
  const openSource = (index: number) => {
    const source = sources[index];
    if (source !== undefined) lookUp(() => openAiSource(core, source, scope));
  };
  // One link such as `#ai-source-1` anywhere in the answer hides the whole list, even if other
  // sources go uncited. Without such a link the list is drawn, so that the sources can still be
  // opened.
  const citesSources = /#ai-source-\d+/.test(answer);
  return (
    <article id={`ai-turn-${id}`} className="ai-turn">
      <QuestionBubble text={question} askedAt={askedAt} />
      <section className="ai-answer-card">
        <h3 className="ai-answer-label">
          <Icon name="sparkles" size={14} />
          {t("답변")}
          <time dateTime={createdAt}>
            {dateTimeFormat("time", preferences).format(Date.parse(createdAt))}
          </time>
        </h3>
        <AssistantText text={answer} sourceCount={sources.length} onOpenSource={openSource} />
        {calendarAction && (
          <Suspense fallback={<div className="ai-calendar-action-place" />}>
            <CalendarAction turn={turn} />
          </Suspense>
        )}
        {sources.length > 0 && !citesSources && (
          <ul className="ai-source-list">
            {sources.map((source, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: an answer never changes
              <li key={index}>
                <button type="button" className="ai-source" onClick={() => openSource(index)}>
                  {describeSource(source, index, t)}
                </button>
              </li>
            ))}
          </ul>
        )}
        <footer className="ai-answer-basis">{describeBasis(turn, t)}</footer>
      </section>
    </article>
  );
});

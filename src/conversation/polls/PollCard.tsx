/*
 * Draws a poll and carries the person's choice from click to vote. Choosing an option changes
 * local state only; the vote goes out with the button in the footer, and what is stored is read
 * from the poll handed in. Voting and closing share one useAction, and so one error, and one busy
 * mark that pollState keeps by poll id.
 */
import "./PollCard.css";
import { useState } from "react";
import { serverNow } from "../../api/server-clock";
import type { Poll } from "../../contracts/polls";
import { useCore, usePreferences } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { countOf } from "../../language/count-of";
import type { Language, Translate } from "../../language/translate";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { describeRefusal } from "../../lib/describe-refusal";
import { ActionButton } from "../../ui/ActionButton";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { Icon } from "../../ui/Icon";
import { useAction } from "../../ui/useAction";
import { useNamingOnceLeft } from "../../ui/useNamingOnceLeft";
import { PollOptionButton } from "./PollOptionButton";
import { pollState } from "./poll-state";
import {
  chooseOption,
  chooseShown,
  formatClosingTime,
  isFulfilled,
  isPollClosed,
  isSameChoice,
  listStoredVote,
  orderChoice,
  type PollWish,
  type UnsentChoice,
} from "./poll-vote";
import { closeConversationPoll, voteInPoll } from "./polls";

/** A poll in the conversation: its question, the answers with their votes, and the person's own choice. */
export function PollCard({ poll }: { poll: Poll }) {
  const core = useCore();
  const t = useTranslate();
  const language = useLanguage();
  const { timeZone } = usePreferences();
  const isBusy = useFeatureState(pollState, ({ busyIds }) => busyIds.includes(poll.id));
  // Undefined until an option is clicked. It holds the choice together with the stored vote it
  // started from, and chooseShown gets both along with the current poll.
  const [unsent, setUnsent] = useState<UnsentChoice>();
  // Remembered so that an error can be withdrawn: if a request was reported as failed but the poll
  // shows the wish fulfilled after all, the callout at the bottom stays away.
  const [lastWish, setLastWish] = useState<PollWish>();
  const nameOnceLeft = useNamingOnceLeft(poll.question);
  // Both functions get the arguments of run. The request has no use for the fallback wording; the
  // failure handler passes it to describeRefusal.
  const { run, error, setError } = useAction(
    (wish: PollWish, _otherwise: string, request: () => Promise<void>) => {
      setLastWish(wish);
      return request();
    },
    (failure, _wish, otherwise) => nameOnceLeft(describeRefusal(failure, otherwise)),
  );

  const stored = listStoredVote(poll);
  // Measured by the server's clock, so that a device whose own clock is off does not close or open
  // the poll at the wrong moment.
  const isClosed = isPollClosed(poll, serverNow());
  const mayVote = poll.canVote && !isClosed;
  // Whoever may no longer vote sees the stored vote, even if an unsent choice is still in the
  // state.
  const selected = mayVote ? chooseShown(poll, unsent) : stored;

  // The vote button stays disabled with nothing chosen or with the stored choice unchanged, so a
  // stored vote can be changed here but not emptied.
  return (
    <fieldset className="poll-card" aria-label={poll.question}>
      <header className="poll-card-header">
        <p className="poll-card-kind">
          <Icon name="list-bulleted" size={14} />
          {t("설문조사")} · {poll.anonymous ? t("익명") : t("기명")}
        </p>
        <span className={isClosed ? "poll-card-state" : "poll-card-state open"}>
          {isClosed ? t("마감", "Closed") : t("진행 중")}
        </span>
        {poll.canClose && !isClosed && (
          <Button
            small
            disabled={isBusy}
            onClick={() =>
              void run("closed", t("설문을 마감하지 못했습니다."), () => closeConversationPoll(core, poll))
            }
          >
            {t("마감")}
          </Button>
        )}
        <h3 className="poll-card-question">{poll.question}</h3>
      </header>
      {poll.options.map((option) => (
        <PollOptionButton
          key={option.id}
          option={option}
          poll={poll}
          isOpen={!isClosed}
          isSelected={selected.includes(option.id)}
          disabled={!mayVote}
          onChoose={() => {
            // A new choice makes the last error pointless, so it goes first.
            setError(undefined);
            setUnsent({ selected: chooseOption(selected, option.id, poll), stored });
          }}
        />
      ))}
      <footer className="poll-card-footer">
        <p className="poll-card-note">{describePoll(poll, isClosed, t, language, timeZone)}</p>
        {mayVote && (
          <ActionButton
            small
            kind="primary"
            busy={isBusy}
            busyLabel={t("저장 중…")}
            disabled={selected.length === 0 || isSameChoice(selected, stored)}
            onClick={() =>
              void run(selected, t("응답을 저장하지 못했습니다."), async () => {
                // Options stay open to clicks during the request, so the state may have moved on
                // when it ends. If it is still the object that was sent, it is cleared. If A was
                // sent and B chosen meanwhile, B stays selected and its stored vote becomes A.
                await voteInPoll(core, poll, { optionIds: orderChoice(selected, stored) });
                // Whoever has thought better of it meanwhile changes this vote.
                setUnsent((now) => (now === unsent ? undefined : now && { ...now, stored: selected }));
              })
            }
          >
            {stored.length > 0 ? t("응답 변경") : t("응답하기")}
          </ActionButton>
        )}
      </footer>
      {error && !(lastWish && isFulfilled(poll, lastWish)) && <Callout kind="danger">{error}</Callout>}
    </fieldset>
  );
}

function describePoll(
  poll: Poll,
  isClosed: boolean,
  t: Translate,
  language: Language,
  timeZone: string,
): string {
  // The note always begins with one of three parts: the number of voters if results are visible,
  // or else when they will be, after closing or after voting. The limit and the closing time
  // follow where they apply.
  const { totalVoters, resultsVisible, resultsVisibility, kind, maxSelections, closesAt } = poll;
  const parts: string[] = [];
  if (resultsVisible) parts.push(t(`${totalVoters}명 참여`, countOf(totalVoters, "participant")));
  else if (resultsVisibility === "after_close") {
    parts.push(t("설문 마감 후 결과를 확인할 수 있습니다.", "Results are shown after the poll closes."));
  } else parts.push(t("응답 후 결과를 확인할 수 있습니다.", "Results are shown after you vote."));
  if (kind === "multiple") parts.push(t(`최대 ${maxSelections}개 선택`, `Choose up to ${maxSelections}`));
  // A poll without a closing time has null here, and a closed one no longer needs the moment.
  if (closesAt !== null && !isClosed) {
    parts.push(`${formatClosingTime(closesAt, language, timeZone)} ${t("마감", "closes")}`);
  }
  // An open multiple-choice poll with a closing time gives three parts; a closed one with a single
  // choice gives the first alone, without a separator.
  return parts.join(" · ");
}

/*
 * Draws one option as a toggle button and computes its share of the votes. Count, share and the
 * bar's width appear only when resultsVisible is set; names also need a poll that is not
 * anonymous. While the poll is open the line of names stands even when empty, and once closed it
 * goes if nobody chose the option.
 */
import "./PollOptionButton.css";
import type { CSSProperties } from "react";
import type { Poll, PollOption } from "../../contracts/polls";
import { countOf } from "../../language/count-of";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";

interface PollOptionButtonProps {
  option: PollOption;
  poll: Pick<Poll, "kind" | "anonymous" | "resultsVisible" | "totalVotes">;
  /** Whether others may still vote. */
  isOpen: boolean;
  isSelected: boolean;
  disabled: boolean;
  onChoose: () => void;
}

/** One answer of a poll, with its share of the votes where the person may see it. */
export function PollOptionButton({
  option,
  poll,
  isOpen,
  isSelected,
  disabled,
  onChoose,
}: PollOptionButtonProps) {
  const t = useTranslate();
  // An option may come without voters; it then counts as having none.
  const { label, voteCount, voters = [] } = option;
  const { kind, anonymous, resultsVisible, totalVotes } = poll;
  const names = voters.map(({ displayName }) => displayName).join(", ");
  // Without votes the division would give NaN. Each share is rounded by itself, so three options
  // with one vote each show 33% and add up to 99.
  const share = totalVotes === 0 ? 0 : Math.round((voteCount / totalVotes) * 100);
  // CSSProperties knows no custom properties, hence the added key type.
  const style: CSSProperties & Record<`--${string}`, string> = { "--poll-share": `${share}%` };
  return (
    <button
      type="button"
      className={isOpen ? `poll-option open ${kind}` : `poll-option ${kind}`}
      aria-pressed={isSelected}
      disabled={disabled}
      style={resultsVisible ? style : undefined}
      onClick={onChoose}
    >
      <span className="poll-option-mark">{isSelected && <Icon name="check" size={12} />}</span>
      <span className="poll-option-label">{label}</span>
      {resultsVisible && (
        <span className="poll-option-count">
          {t(`${voteCount}표`, countOf(voteCount, "vote"))} · {share}%
        </span>
      )}
      {resultsVisible && !anonymous && (isOpen || voters.length > 0) && (
        <small className="poll-option-voters" title={names}>
          {names}
        </small>
      )}
    </button>
  );
}

/*
 * Draws one target as a button that hands the whole target back when chosen. A conversation closed
 * to the person stays visible but disabled, so that a search still finds it and tells why it
 * cannot be used.
 */
import "./ForwardTargetRow.css";
import type { PostTarget } from "../../core/team/posting-rights";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";

interface ForwardTargetRowProps {
  target: PostTarget;
  isRunning: boolean;
  disabled: boolean;
  onChoose: (target: PostTarget) => void;
}

/** One conversation that a message can go to, or the reason why it cannot. */
export function ForwardTargetRow({ target, isRunning, disabled, onChoose }: ForwardTargetRowProps) {
  const t = useTranslate();
  const { kind, displayName, canPost } = target;
  const place = kind === "channel" ? t("채널", "Channel") : t("다이렉트 메시지", "Direct message");
  // The small text puts a running send first, then the kind of conversation or the read-only note.
  // The title explains a missing right alone, not a row disabled for other reasons.
  return (
    <button
      type="button"
      className="forward-target-row"
      disabled={disabled || !canPost}
      aria-busy={isRunning}
      title={canPost ? undefined : t("이 대화에는 메시지를 보낼 권한이 없습니다.")}
      onClick={() => onChoose(target)}
    >
      <span className="forward-target-row-mark">
        {kind === "channel" ? "#" : <Icon name="message" size={16} />}
      </span>
      <span className="forward-target-row-name">{displayName}</span>
      <small>{isRunning ? t("전달 중…") : canPost ? place : t("읽기 전용")}</small>
    </button>
  );
}

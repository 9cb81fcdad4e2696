/*
 * Asks the person to decide about mentions before a submission goes on. The findings in the
 * composer's state drive it: people outside the channel raise one question, a channel-wide mention
 * another, and both can stand at once. The buttons hand the decision to the submission functions,
 * or drop the findings and so close the questions. While the composer is busy, all buttons are
 * disabled.
 */
import "./MentionWarnings.css";
import type { ChannelMention, UserMentionCandidate } from "../../contracts/mentions";
import { countOf } from "../../language/count-of";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { numberFormat } from "../../lib/format";
import { Button } from "../../ui/Button";
import { Icon } from "../../ui/Icon";
import { type Composer, useComposer } from "./composer";
import { addNonMembersAndSend, confirmChannelWideMention, sendWithoutMentionNotice } from "./submission";

interface WarningProps {
  composer: Composer;
  isEditing: boolean;
}

/** What a submission waits for: mentioned people who are not there, and a mention that calls many at once. */
export function MentionWarnings(props: WarningProps) {
  const findings = useComposer(props.composer, (state) => state.findings);
  if (!findings) return null;
  const { nonMembers, channelMention } = findings;
  return (
    <>
      {nonMembers.length > 0 && (
        <NonMemberWarning {...props} nonMembers={nonMembers} isMoreToAsk={channelMention !== null} />
      )}
      {channelMention && (
        <ChannelMentionWarning {...props} mention={channelMention} isWaiting={nonMembers.length > 0} />
      )}
    </>
  );
}

/**
 * Each pair holds the label for adding the people first and the one for going on without notice
 * second; the destructuring in NonMemberWarning relies on that order.
 */
const nonMemberLabels = {
  continue: ["채널에 추가하고 계속", "해당 사용자 알림 없이 계속"],
  save: ["채널에 추가하고 저장", "멘션 알림 없이 저장"],
  send: ["채널에 추가하고 전송", "멘션 알림 없이 전송"],
} as const;

function NonMemberWarning({
  composer,
  isEditing,
  nonMembers,
  isMoreToAsk,
}: WarningProps & { nonMembers: readonly UserMentionCandidate[]; isMoreToAsk: boolean }) {
  const t = useTranslate();
  const busy = useComposer(composer, (state) => state.busy);
  // Adding is all or nothing: if one of three mentioned people cannot be added, the button is
  // missing for all three.
  const canAdd =
    composer.props.onAddMember !== undefined && nonMembers.every((person) => person.canAddToChannel);
  // A further question outranks the edit. With a channel mention also open, an edit shows the
  // "continue" pair, since this answer does not finish the submission; without one it shows
  // "save".
  const [add, withoutNotice] = nonMemberLabels[isMoreToAsk ? "continue" : isEditing ? "save" : "send"];
  const names = nonMembers.map(({ mentionName }) => `@${mentionName}`).join(", ");
  return (
    <div className="mention-warnings-question" role="alert">
      <Icon name="person-plus" size={16} />
      <div className="mention-warnings-text">
        <strong>{t("채널에 없는 사용자가 멘션되어 있습니다.")}</strong>
        <p>
          {names} · {t("대화 구성원이 아니므로 현재는 메시지와 알림을 받을 수 없습니다.")}
        </p>
      </div>
      <div className="mention-warnings-buttons">
        {canAdd && (
          <Button small kind="primary" disabled={busy} onClick={() => addNonMembersAndSend(composer)}>
            {t(add)}
          </Button>
        )}
        <Button small disabled={busy} onClick={() => sendWithoutMentionNotice(composer)}>
          {t(withoutNotice)}
        </Button>
        <CancelButton composer={composer} />
      </div>
    </div>
  );
}

/**
 * Can be confirmed only once the question about non-members is settled. Until then isWaiting
 * disables the confirm button, while cancelling stays possible.
 */
function ChannelMentionWarning({
  composer,
  isEditing,
  mention,
  isWaiting,
}: WarningProps & { mention: ChannelMention; isWaiting: boolean }) {
  const t = useTranslate();
  const language = useLanguage();
  const busy = useComposer(composer, (state) => state.busy);
  // Only the Korean sentence uses this formatted number; the English one gets its count from
  // countOf, which also picks between "person" and "people".
  const count = numberFormat(language).format(mention.targetMemberCount);
  return (
    <div className="mention-warnings-question" role="alert">
      <Icon name="info" size={16} />
      <div className="mention-warnings-text">
        <strong>
          {t(mention.scope === "here" ? "현재 접속 중인 구성원 멘션" : "채널 전체 구성원 멘션")}
        </strong>
        <p>
          {t(
            `약 ${count} 명 · 대상 사용자에게 알림이 전송됩니다.`,
            `About ${countOf(mention.targetMemberCount, "person", "people")} will be notified.`,
          )}
        </p>
      </div>
      <div className="mention-warnings-buttons">
        <Button
          small
          kind="primary"
          disabled={busy || isWaiting}
          onClick={() => confirmChannelWideMention(composer)}
        >
          {t(isEditing ? "확인하고 저장" : "확인하고 전송")}
        </Button>
        <CancelButton composer={composer} />
      </div>
    </div>
  );
}

function CancelButton({ composer }: { composer: Composer }) {
  const t = useTranslate();
  const busy = useComposer(composer, (state) => state.busy);
  return (
    <Button
      small
      kind="quiet"
      disabled={busy}
      onClick={() => {
        // Without findings MentionWarnings returns null, so this one patch closes both questions.
        // The text itself is left as it stands.
        composer.patch({ findings: undefined });
        composer.box?.focus();
      }}
    >
      {t("취소")}
    </Button>
  );
}

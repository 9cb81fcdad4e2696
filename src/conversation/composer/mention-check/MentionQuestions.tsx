/*
 * Shows what the check of a message's mentions has found and lets the person decide. The findings
 * come in as a prop, the answers go to the functions in decisions, and cancelling clears the
 * findings from the composer's state. Where both questions apply they appear together, but the
 * channel-wide one cannot be confirmed while non-members are still listed. All the buttons are
 * disabled while the composer is busy.
 */
import "./MentionQuestions.css";
import type { ChannelMention } from "../../../contracts/mentions";
import { countOf } from "../../../language/count-of";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { numberFormat } from "../../../lib/format";
import { Button } from "../../../ui/Button";
import { Icon } from "../../../ui/Icon";
import { useComposer, useComposerState } from "../composer";
import type { MentionFindings } from "../composer-state";
import {
  addNonMembersAndSend,
  canAddNonMembers,
  confirmChannelWideMention,
  sendWithoutMentionNotice,
} from "./decisions";

/** The questions that a submission waits for; each has its own answers. */
export function MentionQuestions({ findings }: { findings: MentionFindings }) {
  const { nonMembers, channelMention } = findings;
  return (
    <>
      {nonMembers.length > 0 && <NonMemberQuestion findings={findings} />}
      {channelMention && (
        <ChannelMentionQuestion mention={channelMention} isWaiting={nonMembers.length > 0} />
      )}
    </>
  );
}

/**
 * In each pair the first label is for adding the people, the second for going on without; the
 * destructuring below relies on that order. The key names what follows the answer.
 */
const nonMemberLabels = {
  continue: ["채널에 추가하고 계속", "해당 사용자 알림 없이 계속"],
  save: ["채널에 추가하고 저장", "멘션 알림 없이 저장"],
  send: ["채널에 추가하고 전송", "멘션 알림 없이 전송"],
} as const;

function NonMemberQuestion({ findings }: { findings: MentionFindings }) {
  const t = useTranslate();
  const composer = useComposer();
  const busy = useComposerState((state) => state.busy);
  const isEditing = useComposerState(({ editing }) => editing !== undefined);
  const { nonMembers, channelMention } = findings;
  // A channel-wide mention still leaves a question open, so it comes before editing: with both,
  // the buttons speak of continuing, not of saving.
  const next = channelMention ? "continue" : isEditing ? "save" : "send";
  const [add, goOn] = nonMemberLabels[next];
  const names = nonMembers.map(({ mentionName }) => `@${mentionName}`).join(", ");
  return (
    <div className="mention-questions-question" role="alert">
      <Icon name="person-plus" size={16} />
      <div className="mention-questions-text">
        <strong>{t("채널에 없는 사용자가 멘션되어 있습니다.")}</strong>
        <p>
          {names} · {t("대화 구성원이 아니므로 현재는 메시지와 알림을 받을 수 없습니다.")}
        </p>
      </div>
      <div className="mention-questions-buttons">
        {canAddNonMembers(composer, findings) && (
          <Button small kind="primary" disabled={busy} onClick={() => addNonMembersAndSend(composer)}>
            {t(add)}
          </Button>
        )}
        <Button small disabled={busy} onClick={() => sendWithoutMentionNotice(composer)}>
          {t(goOn)}
        </Button>
        <CancelButton />
      </div>
    </div>
  );
}

/**
 * While isWaiting is set, only the confirming button is held back; cancelling stays possible, as
 * it drops both questions.
 */
function ChannelMentionQuestion({ mention, isWaiting }: { mention: ChannelMention; isWaiting: boolean }) {
  const t = useTranslate();
  const composer = useComposer();
  const isEditing = useComposerState(({ editing }) => editing !== undefined);
  const language = useLanguage();
  const busy = useComposerState((state) => state.busy);
  // Goes into the Korean wording only; the English one passes the bare number to countOf, which
  // also needs it to choose between "person" and "people".
  const count = numberFormat(language).format(mention.targetMemberCount);
  return (
    <div className="mention-questions-question" role="alert">
      <Icon name="info" size={16} />
      <div className="mention-questions-text">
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
      <div className="mention-questions-buttons">
        <Button
          small
          kind="primary"
          disabled={busy || isWaiting}
          onClick={() => confirmChannelWideMention(composer)}
        >
          {t(isEditing ? "확인하고 저장" : "확인하고 전송")}
        </Button>
        <CancelButton />
      </div>
    </div>
  );
}

function CancelButton() {
  const t = useTranslate();
  const composer = useComposer();
  const busy = useComposerState((state) => state.busy);
  return (
    <Button
      small
      kind="quiet"
      disabled={busy}
      onClick={() => {
        // Findings hold both questions, so cancelling either one takes away both. This patch
        // changes nothing else, and the focus moves to the text field because the pressed button
        // disappears with its question.
        composer.patch({ findings: undefined });
        composer.box?.focus();
      }}
    >
      {t("취소")}
    </Button>
  );
}

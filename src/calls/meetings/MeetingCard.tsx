/*
 * Replaces the text of a message by a card if it parses as a meeting invitation. The card combines
 * what the message says, such as title and host, with the status that useMeetingStatus delivers
 * for it. That status decides the wording and whether ways into the meeting or buttons for its
 * records are offered.
 */
import "./MeetingCard.css";
import { type ReactNode, useRef } from "react";
import type { Message } from "../../contracts/messages";
import { MessageAttachments } from "../../conversation/attachments/MessageAttachments";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { type MeetingInvitation, parseMeetingCard, unnamedMeeting } from "./invitation";
import { MeetingLinks } from "./MeetingLinks";
import { MeetingRecordButtons } from "./MeetingRecordButtons";
import { useMeetingStatus } from "./useMeetingStatus";

/** The card of a message that invites to a meeting; any other message stands as it is. */
export function MeetingCard({ message, children }: { message: Message; children: ReactNode }) {
  const invitation = parseMeetingCard(message.text);
  if (!invitation) return children;
  // The key is the join address: if the text changes to invite to another meeting, a new card
  // mounts and keeps no state of the former one.
  return (
    <>
      <InvitationCard key={invitation.joinUrl} message={message} invitation={invitation} />
      <MessageAttachments attachments={message.attachments} />
    </>
  );
}

/**
 * Each entry holds the short label and the sentence below it. The keys unavailable and loading
 * describe the lookup rather than the meeting, and the key shown also serves as a class name.
 */
const waysToSay = {
  active: ["진행 중", "회의가 진행 중입니다. 비밀번호를 입력하고 참여하세요."],
  waiting: [
    "시작 전",
    "호스트가 회의를 시작하면 참여할 수 있습니다. 참여 비밀번호는 호스트에게 확인해 주세요.",
  ],
  ended: ["종료됨", "참여자가 모두 나가 회의가 종료되었습니다."],
  unknown: [
    "상태 기록 없음",
    "이 회의의 이전 상태를 확인할 수 없습니다. 회의실에서 현재 상태를 확인해 주세요.",
  ],
  unavailable: ["상태 확인 불가", "현재 회의 상태를 확인하지 못했습니다. 잠시 후 자동으로 다시 확인합니다."],
  loading: ["상태 확인 중", "회의 상태를 확인하고 있습니다."],
} as const;

interface InvitationCardProps {
  message: Message;
  invitation: MeetingInvitation;
}

/**
 * A component of its own, so that the status is followed only for messages that are invitations.
 */
function InvitationCard({ message: { id, channelId }, invitation }: InvitationCardProps) {
  const t = useTranslate();
  const card = useRef<HTMLElement>(null);
  const { status, loaded, unavailable } = useMeetingStatus(channelId, id, card);
  // Loading goes first, then a failed lookup, and only then the state. If the lookup fails with
  // the state still at active, the card says unavailable but keeps the join link, since the
  // actions below look at status.state. The link for starting follows the shown value and so
  // disappears until waiting is shown again.
  const shown = loaded ? (unavailable ? "unavailable" : status.state) : "loading";
  const [state, description] = waysToSay[shown];
  // Only the placeholder title is translated; a title that somebody gave stays as written.
  const title = invitation.title === unnamedMeeting ? t(unnamedMeeting) : invitation.title;
  // The message's channel serves as the conversation of the meeting, for links and records alike.
  const meeting = { title, conversationId: channelId, messageId: id };
  return (
    <section ref={card} className="meeting-card" aria-label={t("그룹 회의 초대")}>
      <header className="meeting-card-header">
        <Icon name="video" size={20} />
        <div>
          <p className="meeting-card-caption">{t("그룹 화상 회의")}</p>
          <h4 className="meeting-card-title">{title}</h4>
        </div>
        <p className={`meeting-card-state ${shown}`} role="status">
          {t(state)}
        </p>
      </header>
      <p className="meeting-card-protection">
        <Icon name="lock" size={14} />
        {t(invitation.protected ? "비밀번호 보호" : "시작 전 비밀번호 설정 필요")}
      </p>
      <p className="meeting-card-description">{t(description)}</p>
      <div className="meeting-card-actions">
        {loaded && status.state !== "ended" && (
          <MeetingLinks
            meeting={meeting}
            invitation={invitation}
            status={status}
            mayStart={shown === "waiting"}
          />
        )}
        {status.state === "ended" && status.recordsEnabled && <MeetingRecordButtons meeting={meeting} />}
      </div>
      <footer className="meeting-card-footer">
        <span>{invitation.host}</span>
        <span>{t("그룹 회의 · 화면 공유")}</span>
      </footer>
    </section>
  );
}

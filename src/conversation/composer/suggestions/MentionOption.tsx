/*
 * Renders one mention candidate as a row with a picture, a name, the text to be typed and, where
 * there is something to say, a note on who gets notified. The name and note are worked out first
 * for the three kinds of candidate, and the markup then shows them alike.
 */
import type { MentionCandidate } from "../../../contracts/mentions";
import { countOf } from "../../../language/count-of";
import type { Translate } from "../../../language/translate";
import { useTranslate } from "../../../language/useTranslate";
import { numberFormat } from "../../../lib/format";
import { Icon } from "../../../ui/Icon";
import { PersonAvatar } from "../../../ui/PersonAvatar";

function describe(candidate: MentionCandidate, t: Translate): { name: string; note: string } {
  if (candidate.kind === "user") {
    const { user, membership, canAddToChannel } = candidate;
    const absence = canAddToChannel ? "채널에 없음 · 추가 가능" : "대화에 없음 · 알림 안 됨";
    // Members get an empty note, which the component leaves out; only absent people need an
    // explanation.
    return { name: user.displayName, note: membership === "member" ? "" : t(absence) };
  }
  if (candidate.kind === "group") {
    const { group, channelMemberCount, totalMemberCount } = candidate;
    // With 3 of 10 group members in the channel, the Korean note reads "3 / 10 명에게 알림".
    return {
      name: group.name,
      note: t(
        `${channelMemberCount} / ${totalMemberCount} 명에게 알림`,
        `${channelMemberCount} of ${countOf(totalMemberCount, "member")} notified`,
      ),
    };
  }
  // What remains is a channel mention; without permission the note says so instead of giving a
  // number.
  const { scope, canUse, targetMemberCount } = candidate;
  return {
    name: t(scope === "here" ? "현재 접속 중인 구성원" : "채널 전체 구성원"),
    note: canUse
      ? t(`${numberFormat("ko").format(targetMemberCount)} 명 대상`, countOf(targetMemberCount, "recipient"))
      : t("권한 없음"),
  };
}

export function MentionOption({ candidate }: { candidate: MentionCandidate }) {
  const { name, note } = describe(candidate, useTranslate());
  return (
    <>
      {candidate.kind === "user" ? (
        <PersonAvatar person={candidate.user} size="small" />
      ) : (
        <span className="suggestion-list-picture">
          <Icon name={candidate.kind === "group" ? "person-plus" : "info"} />
        </span>
      )}
      <span className="suggestion-list-name">{name}</span>
      <span className="suggestion-list-detail">@{candidate.mentionName}</span>
      {note && <span className="suggestion-list-note">{note}</span>}
    </>
  );
}

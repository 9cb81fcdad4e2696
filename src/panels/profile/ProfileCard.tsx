/*
 * Shows a person's or a bot's profile: picture, names, last activity, status, contact details and
 * local time, with a button that starts a direct message. It draws from the profile it is given
 * and asks for nothing on its own until that button is pressed. Its only state of its own is
 * whether the enlarged picture is open, which ProfilePicture ends through its onClose.
 */
import "./ProfileCard.css";
import { type ReactNode, useState } from "react";
import { serverNow } from "../../api/server-clock";
import type { UserProfile } from "../../contracts/account";
import type { PresenceStatus } from "../../contracts/presence";
import { useCore, useSlice } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import type { KnownText } from "../../language/texts";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { dateTimeFormat } from "../../lib/format";
import { ActionButton } from "../../ui/ActionButton";
import { BotBadge } from "../../ui/BotBadge";
import { Icon } from "../../ui/Icon";
import { PersonAvatar } from "../../ui/PersonAvatar";
import { RelativeTime, useClock } from "../../ui/RelativeTime";
import { useAction } from "../../ui/useAction";
import { readStatus } from "../custom-status/custom-status";
import { createDirectMessage } from "../direct-messages/direct-messages";
import { ProfilePicture } from "./ProfilePicture";

/**
 * Typed as a full record, so a presence status added to the contract fails to compile until it has
 * a name here.
 */
const presenceNames: Record<PresenceStatus, KnownText> = {
  active: "활동 중",
  away: "자리 비움",
  offline: "오프라인",
};

/** A colleague as everybody may see them. */
export function ProfileCard({
  profile: { user, profile, email, timeZone, presence, lastActiveAt, botUsername, botCreatedByDisplayName },
}: {
  profile: UserProfile;
}) {
  const t = useTranslate();
  const language = useLanguage();
  const core = useCore();
  // Governed by the team's settings. Even when it is on, the line is left out for somebody who is
  // active, as a past time would say less than the presence does.
  const showsLastActivity = useSlice(({ team }) => team.bootstrap.teamUserSettings.lastActiveTimeEnabled);
  const [isPictureOpen, setPictureOpen] = useState(false);
  // The button that can be pressed again says enough about a failure.
  const close = useDialogClose();
  // Only the other person's id is sent as a participant. The empty failure text goes with the
  // button being the sole sign of how the action stands: it shows busy while the request runs and
  // can be pressed again afterwards.
  const message = useAction(
    () => createDirectMessage(core, { participantUserIds: [user.id] }, close),
    () => "",
    close,
  );
  const isBot = user.kind === "bot";
  // Formats in the time zone of the person shown, not of the one looking. At 15:30 UTC, somebody
  // in Asia/Seoul gets half past twelve at night. The 12-hour form is fixed here, whatever the
  // language.
  const clock = dateTimeFormat("time", { language, timeZone, timeFormat: "12h" });
  // Takes the moment from serverNow and not straight from the device's own clock, and formats it
  // inside useClock, so the time is worked out anew whenever that hook calls the function.
  const localTime = useClock(() => clock.format(serverNow()));
  // Built once and used in either of two places: inside a button when there is an avatar URL to
  // enlarge, or bare when there is none.
  const picture = (
    <PersonAvatar person={{ ...user, avatarUrl: profile.avatarUrl }} presence={presence} size="large" />
  );
  const botLine = [
    botUsername && `@${botUsername}`,
    botCreatedByDisplayName && `${t("생성자")}: ${botCreatedByDisplayName}`,
  ].filter(Boolean);

  // Optional values disappear with their whole row, label included. A bot has no row for its
  // presence, while the local time is shown for both kinds. A last activity of null means that
  // none is recorded and gets a text of its own, so that RelativeTime is only ever given a time.
  return (
    <div className="profile-card">
      <div className="profile-card-head">
        {profile.avatarUrl ? (
          <button
            type="button"
            className="profile-card-picture"
            aria-label={t("프로필 이미지 크게 보기")}
            title={t("프로필 이미지 크게 보기")}
            onClick={() => setPictureOpen(true)}
          >
            {picture}
          </button>
        ) : (
          picture
        )}
        <div className="profile-card-names">
          {presence !== "active" && showsLastActivity && (
            <p>
              {lastActiveAt === null ? (
                t("활동 기록 없음")
              ) : (
                <>
                  {t("마지막 활동")} <RelativeTime time={lastActiveAt} />
                </>
              )}
            </p>
          )}
          <h2>
            {user.displayName} <BotBadge author={user} />
          </h2>
          {isBot && botLine.length > 0 && <p>{botLine.join(" · ")}</p>}
          {profile.title && <p>{profile.title}</p>}
        </div>
      </div>
      {profile.statusText && (
        <p className="profile-card-status">
          <Icon name="status" size={16} />
          {readStatus(profile.statusText, t)}
        </p>
      )}
      <dl className="profile-card-values">
        {!isBot && <Value label={t("활동 상태")}>{t(presenceNames[presence])}</Value>}
        {email && (
          <Value label={t("이메일")}>
            <a href={`mailto:${email}`}>{email}</a>
          </Value>
        )}
        {profile.phone && (
          <Value label={t("전화번호")}>
            <a href={`tel:${profile.phone}`}>{profile.phone}</a>
          </Value>
        )}
        <Value label={t("현지 시간")}>
          {localTime} <small>{timeZone}</small>
        </Value>
      </dl>
      <ActionButton
        kind="primary"
        icon="message"
        busy={message.busy}
        busyLabel={t("여는 중…")}
        onClick={() => void message.run()}
      >
        {t("메시지 보내기")}
      </ActionButton>
      {isPictureOpen && profile.avatarUrl && (
        <ProfilePicture
          name={user.displayName}
          url={profile.avatarUrl}
          onClose={() => setPictureOpen(false)}
        />
      )}
    </div>
  );
}

/**
 * One labelled row of the card's list. HTML lets a div group a dt with its dd inside a dl, which
 * keeps the pair together for styling.
 */
function Value({ label, children }: { label: string; children: ReactNode }) {
  return (
    <div>
      <dt>{label}</dt>
      <dd>{children}</dd>
    </div>
  );
}

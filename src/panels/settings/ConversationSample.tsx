/*
 * Draws a made-up conversation of two messages, one by the person and one by a colleague, from the
 * preferences it is handed. It reads no settings of its own, so a parent can pass values that are
 * still being chosen.
 */
import "./ConversationSample.css";
import type { Preferences } from "../../contracts/account";
import type { User } from "../../contracts/people";
import { translate } from "../../language/translate";
import { dateTimeFormat } from "../../lib/format";
import { PersonAvatar } from "../../ui/PersonAvatar";

/** A few messages as the chosen look draws them. */
export function ConversationSample({
  user,
  avatarUrl,
  preferences,
}: {
  user: User;
  avatarUrl: string | null;
  preferences: Preferences;
}) {
  // Translates into the language of the given preferences, not into the one around this component.
  const t = (text: string) => translate(preferences.language, text);
  // The zone is overridden to match Date.UTC below, so the messages stand at 9:30 and 9:32
  // whatever zone is chosen; the other time preferences still apply.
  const time = dateTimeFormat("time", { ...preferences, timeZone: "UTC" });
  const messages = [
    {
      author: { ...user, avatarUrl },
      minute: 30,
      texts: [t("좋은 아침이에요!"), t("오늘 회의 자료를 채널에 올려 두었습니다.")],
    },
    {
      author: { id: "", displayName: t("동료") },
      minute: 32,
      texts: [t("고맙습니다. 바로 읽어 볼게요.")],
    },
  ];
  return (
    <div className="conversation-sample">
      {messages.map(({ author, minute, texts }) => (
        <div key={minute} className="conversation-sample-message">
          <PersonAvatar person={author} />
          <div>
            <p className="conversation-sample-author">
              <strong>{author.displayName}</strong>{" "}
              <small>{time.format(Date.UTC(2026, 0, 1, 9, minute))}</small>
            </p>
            {texts.map((text) => (
              <p key={text}>{text}</p>
            ))}
          </div>
        </div>
      ))}
    </div>
  );
}

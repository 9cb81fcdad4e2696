/*
 * Draws a fixed channel view for the tour's stage: a header, two messages, an indexed file and a
 * composer that is mere text. It takes no props and keeps no state, so the picture depends on the
 * language alone. The demo answer in `tour-core.ts` repeats what these messages say, so days,
 * times and names must agree in both places.
 */
import "./AiTourConversation.css";
import type { BilingualText } from "../../../language/texts";
import { useTranslate } from "../../../language/useTranslate";
import { Icon } from "../../../ui/Icon";
import { PersonAvatar } from "../../../ui/PersonAvatar";

/**
 * Each pair holds Korean first and English second. The `time` doubles as the React key, so two
 * messages must not share one, and `author[0]` is the avatar's id, which thus stays the same in
 * either language.
 */
const messages: readonly { author: BilingualText; time: string; text: BilingualText }[] = [
  {
    author: ["김하늘", "Haneul Kim"],
    time: "09:12",
    text: [
      "새 버전은 목요일 오전 10시에 공개하기로 했습니다.",
      "The new version goes out on Thursday at 10:00.",
    ],
  },
  {
    author: ["이도윤", "Doyun Lee"],
    time: "09:20",
    text: [
      "안내문 초안을 올렸어요. 수요일까지 검토 부탁드립니다.",
      "Here is a draft of the announcement. Please look at it by Wednesday.",
    ],
  },
];

/** A conversation as one would ask the assistant about. */
export function AiTourConversation() {
  const t = useTranslate();
  return (
    <section className="ai-tour-conversation">
      <header>
        <strong># {t("출시 준비", "Launch")}</strong>
        <small>{t("구성원 12명", "12 members")}</small>
      </header>
      <div className="ai-tour-messages">
        {messages.map(({ author, time, text }) => (
          <article key={time}>
            {/* As a bot: only they have no picture to ask the server for. */}
            <PersonAvatar person={{ id: author[0], displayName: t(...author), kind: "bot" }} />
            <div>
              <strong>{t(...author)}</strong> <small>{time}</small>
              <p>{t(...text)}</p>
            </div>
          </article>
        ))}
        <div className="ai-tour-file">
          <Icon name="file-text" />
          <div>
            <strong>{t("출시 점검표.pdf", "Launch checklist.pdf")}</strong>
            <small>{t("색인 완료 · AI가 읽을 수 있습니다", "Indexed · AI can read it")}</small>
          </div>
        </div>
      </div>
      <p className="ai-tour-composer">{t("출시 준비에 메시지 보내기", "Message Launch")}</p>
    </section>
  );
}

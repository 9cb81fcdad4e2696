import "./AiTourConversation.css";
import { Icon } from "../../../ui/Icon";
import { PersonAvatar } from "../../../ui/PersonAvatar";

const messages = [
  { name: "김하늘", time: "09:12", text: "새 버전은 목요일 오전 10시에 공개하기로 했습니다." },
  { name: "이도윤", time: "09:20", text: "안내문 초안을 올렸어요. 수요일까지 검토 부탁드립니다." },
];

/** A conversation as one would ask the assistant about. */
export function AiTourConversation() {
  return (
    <section className="ai-tour-conversation">
      <header>
        <strong># 출시 준비</strong>
        <small>구성원 12명</small>
      </header>
      <div className="ai-tour-messages">
        {messages.map(({ name, time, text }) => (
          <article key={name}>
            {/* As a bot: only they have no picture to ask the server for. */}
            <PersonAvatar person={{ id: name, displayName: name, kind: "bot" }} />
            <div>
              <strong>{name}</strong> <small>{time}</small>
              <p>{text}</p>
            </div>
          </article>
        ))}
        <div className="ai-tour-file">
          <Icon name="file-text" />
          <div>
            <strong>출시 점검표.pdf</strong>
            <small>색인 완료 · AI가 읽을 수 있습니다</small>
          </div>
        </div>
      </div>
      <p className="ai-tour-composer">출시 준비에 메시지 보내기</p>
    </section>
  );
}

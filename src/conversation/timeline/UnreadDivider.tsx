import "./UnreadDivider.css";
import { type Language, translate } from "../../language/translate";

/** Stands before the message from which on the person has marked everything as unread. */
export function UnreadDivider({ language }: { language: Language }) {
  return (
    <div className="message-unread-divider" role="status">
      {translate(language, "여기서부터 읽지 않음")}
    </div>
  );
}

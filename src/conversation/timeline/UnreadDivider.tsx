import { useTranslate } from "../../language/useTranslate";
import "./UnreadDivider.css";

/** Stands before the message from which on the person has marked everything as unread. */
export function UnreadDivider() {
  const t = useTranslate();
  return (
    <div className="message-unread-divider" role="status">
      {t("여기서부터 읽지 않음")}
    </div>
  );
}

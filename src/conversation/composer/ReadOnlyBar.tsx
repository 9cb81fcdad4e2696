import "./ReadOnlyBar.css";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";

/** Stands in the composer's place where the person may read but not write. */
export function ReadOnlyBar({ archived }: { archived: boolean }) {
  const t = useTranslate();
  const title = archived ? "보관된 채널" : "읽기 전용 안내 채널";
  const reason = archived
    ? "기존 기록은 볼 수 있지만 새 메시지는 보낼 수 없습니다."
    : "권한 있는 운영자만 글을 쓰고 메시지를 고정할 수 있습니다.";
  return (
    <div className="read-only-channel-notice" role="status">
      <Icon name="lock" />
      <strong>{t(title)}</strong>
      <small>{t(reason)}</small>
    </div>
  );
}

/*
 * Shows a callout while a tapped notification is pending and its status has a text here.
 */
import type { KnownText } from "../../../language/texts";
import { useTranslate } from "../../../language/useTranslate";
import { Callout } from "../../../ui/Callout";
import { useMobileState } from "../context";

/** What a tapped notification waits for. */
export function PushStatus() {
  const t = useTranslate();
  const isPending = useMobileState((state) => state.pendingPush !== undefined);
  const status = useMobileState((state) => state.pushNavigationStatus);
  const texts: Partial<Record<typeof status, KnownText>> = {
    "waiting-login": "알림을 열려면 이 서버에 로그인하세요",
    "waiting-network": "온라인 연결 후 알림 대상을 확인합니다",
    resolving: "알림 대상을 안전하게 확인하는 중…",
  };
  // Statuses without an entry, such as "idle" or "failed", give undefined, and nothing is shown
  // then, even if a notification is still pending.
  const text = texts[status];
  if (!isPending || text === undefined) return null;
  return (
    <Callout>
      <strong>{t(text)}</strong>
      <br />
      {t("메시지 내용은 서버 권한 검사를 통과한 뒤에만 불러옵니다.")}
    </Callout>
  );
}

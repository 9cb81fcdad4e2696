/*
 * Lists for a signed-in person how the account, the realtime connection and, where the server
 * relays pushes, the push registration stand. Each text is picked from the shared mobile state by
 * a selector and translated on rendering. Whether the session is online decides first: offline,
 * the account and realtime texts give way to fixed ones, whatever their own status says.
 */
import type { KnownText } from "../../../language/texts";
import type { Translate } from "../../../language/translate";
import { useTranslate } from "../../../language/useTranslate";
import "./SessionStatus.css";
import type { RegisteredServer } from "../../../lib/native-plugins";
import { useMobileState } from "../context";
import { getSession, type MobileState } from "../mobile-core";

/**
 * Partial, so a status without an entry here falls back to the "connecting" text where the table
 * is read; pushTexts works the same way.
 */
const realtimeTexts: Partial<Record<MobileState["realtimeStatus"], KnownText>> = {
  connected: "실시간 연결됨",
  blocked: "실시간 연결 상한 도달 · 접속 기기를 정리해 주세요.",
  retrying: "실시간 연결 재시도 중…",
};

const pushTexts: Partial<Record<MobileState["pushRegistrationStatus"], KnownText>> = {
  registered: "푸시 알림 등록됨",
  blocked: "푸시 알림 설정 확인 필요",
  retrying: "푸시 알림 등록 재시도 중…",
};

function describeAccount({ accountLoading, accountName }: MobileState, t: Translate): string {
  // Loading wins over a name. Without either, as after a failed lookup, the text only says that
  // somebody is signed in.
  if (accountLoading) return t("계정 정보를 확인하는 중…");
  return accountName
    ? t(`${accountName} 계정 연결됨`, `Signed in as ${accountName}`)
    : t("안전하게 로그인되었습니다");
}

/** Who is signed in, and how the app stands with their server. */
export function SessionStatus({ server }: { server: RegisteredServer }) {
  const t = useTranslate();
  // The session may be undefined, and that counts as offline too.
  const isOnline = useMobileState((state) => getSession(state)?.online === true);
  const account = useMobileState((state) => describeAccount(state, t));
  const realtime = useMobileState((state) => realtimeTexts[state.realtimeStatus] ?? "실시간 연결 중…");
  const push = useMobileState((state) => pushTexts[state.pushRegistrationStatus] ?? "푸시 알림 등록 중…");
  return (
    <ul className="mobile-session-status" role="status">
      <li>{isOnline ? account : t("로그인 정보 보관됨 · 오프라인")}</li>
      <li>
        {t(
          isOnline
            ? "인증 토큰은 Android 보안 저장소에서 관리됩니다."
            : "대화 화면은 연결이 복구된 후 열 수 있습니다.",
        )}
      </li>
      <li>{t(isOnline ? realtime : "네트워크 복구를 기다리는 중…")}</li>
      {server.features.pushRelay && <li>{t(push)}</li>}
    </ul>
  );
}

/*
 * Holds the rules on usual SMTP ports and the texts for failed tests. The port warning is built on
 * `portFor`, so the correction and the warning cannot disagree.
 */
import type { SmtpSecurity, SmtpSettings } from "../../../contracts/console/smtp";
import type { KnownText } from "../../../language/texts";
import type { FailureTexts } from "../../frame/console-texts";

/** The port that goes with the security, if the present one is the usual port of the other kind. */
export function portFor(security: SmtpSecurity, port: number): number {
  if (security === "tls" && port === 587) return 465;
  if (security === "starttls" && port === 465) return 587;
  // Other ports are left alone: 2525 stays 2525 with any security, and without encryption both 465
  // and 587 stay.
  return port;
}

export function findPortWarning({
  security,
  port,
}: Pick<SmtpSettings, "security" | "port">): KnownText | undefined {
  // A port that `portFor` would change is an unusual one for this security: TLS on 587 would
  // become 465, so it warns.
  if (portFor(security, port) === port) return undefined;
  // Only `tls` and `starttls` get this far, since `none` changes no port.
  return security === "tls"
    ? "587 포트는 즉시 TLS가 아니라 STARTTLS를 사용하는 경우가 일반적입니다."
    : "465 포트는 STARTTLS가 아니라 TLS를 사용하는 경우가 일반적입니다.";
}

export const testFailures: FailureTexts = {
  codes: {
    SMTP_DNS_FAILED: "SMTP 호스트의 DNS 주소를 찾지 못했습니다.",
    SMTP_CONNECTION_REFUSED: "SMTP 서버가 연결을 거부했습니다. 호스트와 포트를 확인해 주세요.",
    SMTP_CONNECTION_TIMEOUT: "SMTP 서버 연결 시간이 초과되었습니다. 방화벽과 포트를 확인해 주세요.",
    SMTP_TLS_CERTIFICATE_INVALID: "SMTP 서버의 TLS 인증서를 검증하지 못했습니다.",
    SMTP_TLS_HANDSHAKE_FAILED: "TLS 연결에 실패했습니다. 587 포트는 STARTTLS, 465 포트는 TLS를 선택하세요.",
    SMTP_STARTTLS_UNAVAILABLE: "SMTP 서버가 STARTTLS를 지원하지 않습니다. 보안 방식과 포트를 확인해 주세요.",
    SMTP_AUTH_FAILED: "SMTP 인증에 실패했습니다. 사용자 이름과 비밀번호를 확인해 주세요.",
    SMTP_SENDER_REJECTED: "SMTP 서버가 발신 이메일 주소를 거부했습니다.",
    SMTP_RECIPIENT_REJECTED: "SMTP 서버가 테스트 수신 이메일 주소를 거부했습니다.",
  },
  otherwise: "테스트 메일을 보내지 못했습니다. 서버와 인증 정보를 확인해 주세요.",
};

import "./GoogleConsentLink.css";
import { useEffect, useRef } from "react";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";

export interface GoogleConsent {
  readonly url: string;
  /** Whether the person who asked for it still waits. */
  readonly isAwaited: boolean;
}

/** Leads to where the person lets the server in. It stands above all accounts, also for whoever asked beside the last one. */
export function GoogleConsentLink({ url, isAwaited }: GoogleConsent) {
  const t = useTranslate();
  const link = useRef<HTMLAnchorElement>(null);
  useEffect(() => {
    if (isAwaited) link.current?.focus();
  }, [isAwaited]);
  return (
    <div className="google-consent-link">
      <a ref={link} href={url} target="_blank" rel="noopener noreferrer">
        {t("Google에서 계정 선택 및 권한 허용하기")}
        <Icon name="external-link" size={14} />
      </a>
      <p className="mail-settings-note">
        {t("연결을 마친 뒤 이 화면으로 돌아오세요. 계정 목록이 자동으로 갱신됩니다.")}
      </p>
    </div>
  );
}

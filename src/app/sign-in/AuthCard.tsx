import "./AuthCard.css";
import { type ReactNode, useContext } from "react";
import type { Branding } from "../../contracts/site";
import { useTranslate } from "../../language/useTranslate";
import { BrandMark } from "../../ui/BrandMark";
import { Callout } from "../../ui/Callout";
import { AuthLayout } from "./AuthLayout";
import { SessionEnd } from "./session-end";

interface AuthCardProps {
  branding: Branding;
  eyebrow: string;
  heading: string;
  line?: string;
  children: ReactNode;
}

/** The card of one sign-in screen, within the page that all of them share. */
export function AuthCard({ branding, eyebrow, heading, line, children }: AuthCardProps) {
  const t = useTranslate();
  const hasSessionEnded = useContext(SessionEnd);
  return (
    <AuthLayout branding={branding}>
      <section className="auth-card">
        <BrandMark letters={branding.brandMark} size="large" />
        <p className="auth-card-eyebrow">{eyebrow}</p>
        <h1>{heading}</h1>
        {line && <p className="auth-card-line">{line}</p>}
        {hasSessionEnded && (
          <Callout kind="warning">
            {t("로그인이 끝났습니다. 다시 로그인하면 쓰던 글과 화면이 그대로 이어집니다.")}
          </Callout>
        )}
        {children}
      </section>
    </AuthLayout>
  );
}

/*
 * Draws the card that the sign-in screens share, from the brand mark down to the children each
 * screen supplies, and sets it inside AuthLayout. A warning can stand above the children, and its
 * text comes from context instead of a prop.
 */
import "./AuthCard.css";
import { type ReactNode, useContext } from "react";
import type { Branding } from "../../contracts/site";
import { BrandMark } from "../../ui/BrandMark";
import { Callout } from "../../ui/Callout";
import { AuthLayout } from "./AuthLayout";
import { SignInReason } from "./reason";

interface AuthCardProps {
  branding: Branding;
  eyebrow: string;
  heading: string;
  line?: string;
  children: ReactNode;
}

/** The card of one sign-in screen, within the page that all of them share. */
export function AuthCard({ branding, eyebrow, heading, line, children }: AuthCardProps) {
  // SignInRouter provides this value, so the screens in between need not hand it on.
  const reason = useContext(SignInReason);
  return (
    <AuthLayout branding={branding}>
      <section className="auth-card">
        <BrandMark letters={branding.brandMark} size="large" />
        <p className="auth-card-eyebrow">{eyebrow}</p>
        <h1>{heading}</h1>
        {line && <p className="auth-card-line">{line}</p>}
        {reason && <Callout kind="warning">{reason}</Callout>}
        {children}
      </section>
    </AuthLayout>
  );
}

/*
 * Puts the sign-in content into the public page frame and decides between the plain and the
 * customised look. Either a picture or some text is enough for the customised one, and the plain
 * one gets WelcomeGround as its backdrop.
 */
import "./AuthLayout.css";
import type { ReactNode } from "react";
import { buildBrandImageUrl } from "../../api/site";
import type { Branding } from "../../contracts/site";
import { MarkdownMessageWithFallback } from "../../conversation/markdown/MarkdownMessageWithFallback";
import { WelcomeGround } from "../../ui/WelcomeGround";
import { PublicPage } from "./PublicPage";
import { WelcomeCard } from "./WelcomeCard";

interface AuthLayoutProps {
  branding: Branding;
  children: ReactNode;
}

/** The page around a sign-in card, with the site's own picture and words beside it where it has them. */
export function AuthLayout({ branding, children }: AuthLayoutProps) {
  // With custom branding switched off, a stored picture or text is ignored. With it on, the
  // picture may still be null.
  const image = branding.customBrandingEnabled ? buildBrandImageUrl(branding) : null;
  const text = branding.customBrandingEnabled ? branding.brandText : "";
  const isCustom = image !== null || text !== "";
  return (
    <PublicPage branding={branding}>
      <WelcomeCard
        className={isCustom ? "auth-layout auth-layout-custom" : "auth-layout"}
        image={image}
        words={text !== "" && <MarkdownMessageWithFallback text={text} showImagePreviews={false} />}
      >
        {children}
        {!isCustom && <WelcomeGround />}
      </WelcomeCard>
    </PublicPage>
  );
}

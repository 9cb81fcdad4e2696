import "./PublicPage.css";
import type { ReactNode } from "react";
import type { Branding } from "../../contracts/site";
import { BrandMark } from "../../ui/BrandMark";
import { PublicBrandingFooter } from "./PublicBrandingFooter";

interface PublicPageProps {
  branding: Branding;
  /** Stands in place of the service's letters. */
  image?: string | null;
  children: ReactNode;
}

/** The frame of every page that one sees without being signed in. */
export function PublicPage({ branding, image = null, children }: PublicPageProps) {
  return (
    <div className="public-page">
      <header className="public-page-header">
        {image === null ? <BrandMark letters={branding.brandMark} /> : <img src={image} alt="" />}
        <strong>{branding.serviceName}</strong>
      </header>
      <main className="public-page-main">{children}</main>
      <PublicBrandingFooter branding={branding} />
    </div>
  );
}

/*
 * Writes the name, description and icon of the site into the document's head. The texts are set at
 * once, while the icon follows later because its badge has to be drawn first. A caller must run
 * the returned function before it applies newer values, or a slow older icon could overwrite the
 * newer one.
 */
import { buildFaviconUrl } from "../api/site";
import type { Branding } from "../contracts/site";
import { initialLanguage } from "../language/initial-language";
import { translate } from "../language/translate";
import { type BrowserAttention, drawFaviconBadge, formatAttentionTitle } from "../lib/browser-attention";

function upsertMetaTag(attribute: "name" | "property", value: string, content: string): void {
  // The value goes into the selector as it is, so it must not contain a double quote.
  let tag = document.head.querySelector<HTMLMetaElement>(`meta[${attribute}="${value}"]`);
  if (tag === null) {
    tag = document.createElement("meta");
    tag.setAttribute(attribute, value);
    document.head.append(tag);
  }
  tag.content = content;
}

/** Keeps title, description and icon true to the site and to what waits; the result ends a late icon's wait. */
export function applyPageMetadata(branding: Branding, attention: BrowserAttention): () => void {
  const { serviceName } = branding;
  const description =
    branding.siteDescription ||
    translate(
      initialLanguage(),
      `${serviceName} 사내 협업 플랫폼`,
      `${serviceName}, where the company works together`,
    );
  document.title = formatAttentionTitle(serviceName, attention);
  // Unlike the tags below, this one is not created when the page lacks it.
  document.head.querySelector('meta[name="description"]')?.setAttribute("content", description);
  upsertMetaTag("property", "og:title", serviceName);
  upsertMetaTag("property", "og:description", description);
  upsertMetaTag("name", "application-name", serviceName);

  // A promise cannot be called off, so the late result checks this flag instead.
  let superseded = false;
  void drawIcon(branding, attention).then((icon) => {
    const link = document.head.querySelector<HTMLLinkElement>('link[rel="icon"]');
    if (superseded || link === null) return;
    link.type = icon.type;
    link.href = icon.href;
  });
  return () => {
    superseded = true;
  };
}

async function drawIcon(branding: Branding, attention: BrowserAttention) {
  const plain = buildFaviconUrl(branding);
  // If the badge cannot be drawn, the plain icon is used.
  const href = await drawFaviconBadge(plain, attention).catch(() => plain);
  // An uploaded icon and a drawn badge count as PNG; with `faviconUpdatedAt` null and an ordinary
  // address, the type is SVG.
  const isPng = branding.faviconUpdatedAt !== null || href.startsWith("data:image/png");
  return { href, type: isPng ? "image/png" : "image/svg+xml" };
}

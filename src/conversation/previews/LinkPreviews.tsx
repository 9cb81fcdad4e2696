/*
 * Turns the addresses it is given into previews, in their order: a picture, a YouTube player or a
 * plain card. The message settings decide which kinds may show, and an address goes down the
 * checks until one claims it. The address is also the React key, so the list must hold each one
 * once, as the set in extractPreviewUrls sees to.
 */
import "./LinkPreviews.css";
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { formatUrl, parseHttpUrl } from "../../lib/http-url";
import { openImagePreview } from "../images/open-image";
import { useMessageSettings } from "../message/MessageSettings";
import { isImageUrl } from "./preview-urls";
import { YouTubePreview } from "./YouTubePreview";
import { getYouTubeVideoId } from "./youtube";

/** A look at what the links of a message lead to. */
export function LinkPreviews({ urls }: { urls: readonly string[] }) {
  const { showImagePreviews, showLinkPreviews } = useMessageSettings();
  return (
    <div className="link-previews">
      {urls.map((url) => {
        // Pictures come first and have their own setting: photo.png shows even with link previews
        // off, and with pictures off it can still become a card.
        if (showImagePreviews && isImageUrl(url)) return <LinkedImage key={url} url={url} />;
        if (!showLinkPreviews) return null;
        const videoId = getYouTubeVideoId(url);
        if (videoId === undefined) return <LinkCard key={url} url={url} />;
        return <YouTubePreview key={url} url={url} videoId={videoId} />;
      })}
    </div>
  );
}

function LinkedImage({ url }: { url: string }) {
  const core = useCore();
  const t = useTranslate();
  const description = t("링크된 이미지 미리보기");
  return (
    <a
      className="link-previews-image"
      href={url}
      target="_blank"
      rel="noopener noreferrer"
      onClick={(event) => {
        // Without this the browser would also open the address in a new tab.
        event.preventDefault();
        openImagePreview(core, url, description);
      }}
    >
      <img src={url} alt={description} loading="lazy" decoding="async" referrerPolicy="no-referrer" />
    </a>
  );
}

function LinkCard({ url }: { url: string }) {
  const t = useTranslate();
  // An address that does not parse keeps its card, with a general title and the raw text; a parsed
  // one shows path and query, but no fragment.
  const address = parseHttpUrl(url);
  return (
    <a className="link-previews-card" href={url} target="_blank" rel="noopener noreferrer">
      <strong>{address?.hostname ?? t("외부 링크")}</strong>
      <span>{address ? formatUrl(address.pathname + address.search) : url}</span>
    </a>
  );
}

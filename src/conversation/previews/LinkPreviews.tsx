import "./LinkPreviews.css";
import { type Language, translate } from "../../language/translate";
import { formatUrl, parseHttpUrl } from "../../lib/http-url";
import { isImageUrl } from "./preview-urls";
import { YouTubePreview } from "./YouTubePreview";
import { getYouTubeVideoId } from "./youtube";

interface LinkPreviewsProps {
  urls: readonly string[];
  showImagePreviews: boolean;
  showLinkPreviews: boolean;
  language: Language;
  onImageOpen: (url: string, description: string) => void;
}

/** A look at what the links of a message lead to. */
export function LinkPreviews({ urls, showImagePreviews, showLinkPreviews, ...look }: LinkPreviewsProps) {
  return (
    <div className="link-previews">
      {urls.map((url) => {
        if (showImagePreviews && isImageUrl(url)) return <LinkedImage key={url} url={url} {...look} />;
        if (!showLinkPreviews) return null;
        const videoId = getYouTubeVideoId(url);
        if (videoId === undefined) return <LinkCard key={url} url={url} language={look.language} />;
        return <YouTubePreview key={url} url={url} videoId={videoId} />;
      })}
    </div>
  );
}

function LinkedImage({
  url,
  language,
  onImageOpen,
}: Pick<LinkPreviewsProps, "language" | "onImageOpen"> & { url: string }) {
  const description = translate(language, "링크된 이미지 미리보기");
  return (
    <a
      className="link-previews-image"
      href={url}
      target="_blank"
      rel="noopener noreferrer"
      onClick={(event) => {
        event.preventDefault();
        onImageOpen(url, description);
      }}
    >
      <img src={url} alt={description} loading="lazy" decoding="async" referrerPolicy="no-referrer" />
    </a>
  );
}

function LinkCard({ url, language }: { url: string; language: Language }) {
  const address = parseHttpUrl(url);
  return (
    <a className="link-previews-card" href={url} target="_blank" rel="noopener noreferrer">
      <strong>{address?.hostname ?? translate(language, "외부 링크")}</strong>
      <span>{address ? formatUrl(address.pathname + address.search) : url}</span>
    </a>
  );
}

/*
 * Embeds a YouTube player that loads lazily, with a link below it to the address as it was
 * written. The videoId goes into the frame's address as it is, so callers pass what
 * getYouTubeVideoId has accepted.
 */
import { useTranslate } from "../../language/useTranslate";
import "./YouTubePreview.css";

/** A video to play in place, from the host that sets no cookies. */
export function YouTubePreview({ url, videoId }: { url: string; videoId: string }) {
  const t = useTranslate();
  return (
    <div className="youtube-preview">
      <iframe
        src={`https://www.youtube-nocookie.com/embed/${videoId}`}
        title={t("YouTube 동영상 플레이어")}
        loading="lazy"
        allow="encrypted-media; picture-in-picture"
        referrerPolicy="strict-origin-when-cross-origin"
        allowFullScreen
      />
      <a href={url} target="_blank" rel="noopener noreferrer">
        {t("YouTube에서 열기")}
      </a>
    </div>
  );
}

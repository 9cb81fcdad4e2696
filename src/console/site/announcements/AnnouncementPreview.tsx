/*
 * Shows an announcement draft as it will look while it is still being written: the one-line banner
 * in the draft's colours, and the title above its Markdown text. Both trim what they get and fall
 * back to a translated hint when only blanks are left, so an empty draft still fills its place.
 */
import "./AnnouncementPreview.css";
import type { AnnouncementFields } from "../../../contracts/console/announcements";
import { MarkdownMessage } from "../../../conversation/markdown/MarkdownMessage";
import { useTranslate } from "../../../language/useTranslate";
import { Icon } from "../../../ui/Icon";
import { defaultAnnouncementFields, measureContrast } from "./announcement-form";

interface PreviewProps {
  draft: Pick<AnnouncementFields, "title" | "text" | "backgroundColor" | "textColor">;
}

/** The line that everybody will see. */
export function AnnouncementBannerPreview({ draft }: PreviewProps) {
  const t = useTranslate();
  // The colours are taken as a pair: while either one is not a full #RRGGBB, both come from the
  // defaults. A pair that is complete but hard to read is shown as it is.
  const { backgroundColor, textColor: color } = measureContrast(draft) ? draft : defaultAnnouncementFields;
  return (
    <p className="announcement-banner-preview" style={{ backgroundColor, color }}>
      <Icon name="info" size={16} />
      {draft.title.trim() || t("공지 제목을 입력하세요.")}
    </p>
  );
}

/** What opens from that line. */
export function AnnouncementTextPreview({ draft }: PreviewProps) {
  const t = useTranslate();
  return (
    <div className="announcement-text-preview">
      <strong>{draft.title.trim() || t("공지 제목")}</strong>
      <MarkdownMessage text={draft.text.trim() || t("공지 본문을 입력하세요.")} showImagePreviews={false} />
    </div>
  );
}

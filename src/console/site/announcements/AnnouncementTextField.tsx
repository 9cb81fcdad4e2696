/*
 * Wraps the text area for an announcement's text and adds a button that puts a Markdown link at
 * the selection. The text itself belongs to the parent; only the element is held here, to read the
 * selection and set it again.
 */
import { useRef } from "react";
import { maxAnnouncementLength } from "../../../contracts/announcements";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { TextAreaField } from "../../../ui/TextAreaField";
import { insertLink } from "./announcement-form";

interface AnnouncementTextFieldProps {
  required: boolean;
  placeholder?: string;
  value: string;
  onChange: (text: string) => void;
}

/** The text of an announcement, with a button that makes a link of what is selected. */
export function AnnouncementTextField({ value, onChange, ...field }: AnnouncementTextFieldProps) {
  const t = useTranslate();
  const area = useRef<HTMLTextAreaElement>(null);

  function addLink(): void {
    const field = area.current;
    const linked = field && insertLink(value, field.selectionStart, field.selectionEnd, t("링크 텍스트"));
    // The click does nothing when the area is not mounted or the link would make the text too
    // long.
    if (!linked) return;
    onChange(linked.text);
    // The parent has to render the new text first. Selecting at once would apply positions of the
    // new text to the old one.
    requestAnimationFrame(() => {
      field.focus();
      field.setSelectionRange(linked.start, linked.end);
    });
  }

  return (
    <>
      <TextAreaField
        {...field}
        ref={area}
        label={t("공지 본문")}
        rows={8}
        maxLength={maxAnnouncementLength}
        counted
        help={t("마크다운과 링크를 사용할 수 있습니다.")}
        value={value}
        onChange={onChange}
      />
      <Button icon="link" onClick={addLink}>
        {t("링크 삽입")}
      </Button>
    </>
  );
}

/*
 * Shows the body of a mail either as HTML in frames or as plain text, with a switch between them
 * when there is HTML. The choices of view and of outside images live in MailBody, so they outlast
 * a switch. FormattedMail holds the parts cut so far, so going to text and back begins again at
 * the first part.
 */
import "./MailBody.css";
import { type ComponentProps, useState } from "react";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { MoreButton } from "../../ui/MoreButton";
import { cutMail, wholeMail } from "./cut-mail";
import { MailHtmlFrame } from "./MailHtmlFrame";
import { MailText } from "./MailText";

interface MailBodyProps {
  html: string | null | undefined;
  text: string;
  subject: string;
}

/** What a mail says: as its sender has laid it out, or as bare text. */
export function MailBody({ html, text, subject }: MailBodyProps) {
  const t = useTranslate();
  // Counts only where there is HTML; without it the text shows, whatever this says.
  const [isFormatted, setFormatted] = useState(true);
  // Off for each newly mounted mail, since loading outside images can tell the sender that it was
  // read.
  const [hasImages, setImages] = useState(false);
  return (
    <>
      {html && (
        <div className="mail-body-options">
          <Button kind="quiet" small onClick={() => setFormatted(!isFormatted)}>
            {t(isFormatted ? "텍스트로 보기" : "서식 있는 원문 보기")}
          </Button>
          {isFormatted && (
            <label>
              <input
                type="checkbox"
                checked={hasImages}
                onChange={({ target }) => setImages(target.checked)}
              />
              {t("외부 이미지 표시 (발신자가 열람을 알 수 있음)")}
            </label>
          )}
        </div>
      )}
      {html && isFormatted ? (
        <FormattedMail key={html} html={html} images={hasImages} subject={subject} />
      ) : (
        <MailText text={text || t("(텍스트 본문 없음)")} />
      )}
    </>
  );
}

/** Most mails are drawn at once, and very long ones part by part. */
function FormattedMail({ html, ...frame }: ComponentProps<typeof MailHtmlFrame>) {
  const t = useTranslate();
  // The initializer runs once per mount, so other HTML needs the key that MailBody sets, or the
  // old parts would stay.
  const [parts, setParts] = useState(() => [cutMail(wholeMail(html))]);
  // Only the last part knows what is still uncut; once it has no rest, the button goes.
  const rest = parts.at(-1)?.rest;
  return (
    <>
      {parts.map((part) => (
        <MailHtmlFrame key={part.rest?.start ?? "last"} html={part.html} {...frame} />
      ))}
      {rest && (
        <MoreButton
          loading={false}
          label={t("메일 이어서 보기")}
          onMore={() => setParts([...parts, cutMail(rest)])}
        />
      )}
    </>
  );
}

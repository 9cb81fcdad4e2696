import "./MailBody.css";
import { useState } from "react";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { MailHtmlFrame } from "./MailHtmlFrame";

interface MailBodyProps {
  html: string | null | undefined;
  text: string;
  subject: string;
}

/** What a mail says: as its sender has laid it out, or as bare text. */
export function MailBody({ html, text, subject }: MailBodyProps) {
  const t = useTranslate();
  const [isFormatted, setFormatted] = useState(true);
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
        <MailHtmlFrame html={html} images={hasImages} subject={subject} />
      ) : (
        <p className="mail-plain-body">{text || t("(텍스트 본문 없음)")}</p>
      )}
    </>
  );
}

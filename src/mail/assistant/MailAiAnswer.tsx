/*
 * Shows one answer of the assistant as a card, with its text, a copy button and, for a reply
 * draft, a button that hands the text to onReply. Each new result scrolls the card into sight and
 * passes its words to core.speak. The heading follows the action that was asked for, and the
 * subject is added when the answer belongs to another mail than the open one.
 */
import { useEffect, useRef, useState } from "react";
import { AssistantText } from "../../ai/AssistantText";
import { useCore } from "../../core/context";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { copyText } from "../../ui/copy-text";
import { useAction } from "../../ui/useAction";
import type { MailAiAction, MailAiOutcome } from "./mail-assistance";

/**
 * The Record type demands a title for each action, so a new action does not compile until it has
 * one here.
 */
const titles: Readonly<Record<MailAiAction, KnownText>> = {
  summarize: "메일 요약",
  translate: "번역",
  reply: "답장 초안",
  ask: "메일에 질문",
};

interface MailAiAnswerProps {
  result: MailAiOutcome;
  /** Whether it is about another mail than the one that is open by now. */
  isOther: boolean;
  canReply: boolean;
  /**
   * Undefined leaves the reply button out altogether, while a false canReply shows it disabled
   * with a hint on how to free it.
   */
  onReply: ((text: string) => void) | undefined;
}

/** What the assistant says of a mail, and what can be done with it. */
export function MailAiAnswer({ result, isOther, canReply, onReply }: MailAiAnswerProps) {
  const t = useTranslate();
  const core = useCore();
  const card = useRef<HTMLElement>(null);
  const words = useRef<HTMLDivElement>(null);
  const { text, action, truncated } = result;
  // Keeps the copied result itself, not a flag: the label compares it with the current one and so
  // falls back to the plain copy text when another result arrives, without any reset.
  const [copied, setCopied] = useState<MailAiOutcome>();
  const copy = useAction(
    () => copyText(text),
    () => t("복사하지 못했습니다. 결과를 선택해 복사해 주세요."),
    () => setCopied(result),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: every new result comes into sight and is told
  useEffect(() => {
    // With "nearest" the page moves only as far as needed, and not at all when the card is already
    // in full view.
    card.current?.scrollIntoView({ block: "nearest" });
    // biome-ignore lint/performance/useDomNodeTextContent: it keeps the paragraphs apart
    if (words.current) core.speak(words.current.innerText);
  }, [result]);
  return (
    <section ref={card} className="mail-ai-answer" aria-label={t(titles[action])}>
      <h3>{t(titles[action])}</h3>
      {isOther && <p className="mail-ai-note">{result.message.subject || t("(제목 없음)")}</p>}
      {truncated && (
        <Callout>{t("메일이 길어 앞부분만 분석했습니다. 전체 메일에 대한 결과가 아닙니다.")}</Callout>
      )}
      <div ref={words}>
        <AssistantText text={text} />
      </div>
      {copy.error && <Callout kind="danger">{copy.error}</Callout>}
      <div className="mail-ai-actions">
        <Button small icon="copy" aria-live="polite" onClick={() => copy.run()}>
          {copied === result ? t("복사됨") : t("복사")}
        </Button>
        {action === "reply" && onReply && (
          <Button small kind="primary" icon="reply" disabled={!canReply} onClick={() => onReply(text)}>
            {t("답장 작성창에 넣기")}
          </Button>
        )}
      </div>
      {action === "reply" && !canReply && (
        <p className="mail-ai-note">{t("작성 중인 메일을 저장 후 닫으면 새 답장에 적용할 수 있습니다.")}</p>
      )}
      <p className="mail-ai-note">{t("AI 결과를 확인해 주세요. 답장은 자동으로 전송되지 않습니다.")}</p>
    </section>
  );
}

/*
 * Lets the person ask about one mail of the open conversation and shows what comes of it. The
 * choice of mail stands above the form, and below that follow the progress, the error and the
 * answer. Words, language, pending request and result live in mailAssistance rather than in the
 * components, so they outlast the panel being closed. An answer carries the mail it was made from,
 * which may differ from the one shown, and a reply goes to that mail.
 */
import "./MailAiPanel.css";
import { useEffect, useLayoutEffect, useRef } from "react";
import { type MailAiRequest, type MailMessage, maxMailInstructionLength } from "../../contracts/mail";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import type { KnownText } from "../../language/texts";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { isTouchScreen } from "../../lib/screen";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { EmptyState } from "../../ui/EmptyState";
import { Icon } from "../../ui/Icon";
import { SelectField } from "../../ui/SelectField";
import { SidePanel } from "../../ui/SidePanel";
import { Spinner } from "../../ui/Spinner";
import { TextAreaField } from "../../ui/TextAreaField";
import { useAwaitedField } from "../../ui/useDialogFocus";
import { nameSenders } from "../name-senders";
import { useMailDate } from "../useMailDate";
import { MailAiAnswer } from "./MailAiAnswer";
import {
  askAboutMail,
  forgetAnsweredWords,
  getInstruction,
  mailAssistance,
  resumeMailAssistance,
  stopAsking,
  writeInstruction,
} from "./mail-assistance";

interface MailAiPanelProps {
  /** The open conversation. */
  messages: readonly MailMessage[];
  /** The one that the assistant reads. */
  message: MailMessage | undefined;
  onSelect: (messageId: string) => void;
  onClose: () => void;
  /** Begins an answer with this text; absent where the site has no help with writing. */
  onReply: ((message: MailMessage, text: string) => void) | undefined;
  /** Whether no other mail is being written. */
  canReply: boolean;
}

/** The assistant beside a mail. It reads that one mail alone, and sends nothing by itself. */
export function MailAiPanel({ messages, message, onSelect, onClose, onReply, canReply }: MailAiPanelProps) {
  const t = useTranslate();
  const core = useCore();
  // Whoever chooses a mail here begins anew, but for their words. Opening the next one does not take the answer away, either.
  const choose = (id: string) => {
    // Clears the answer, the error and a running request unless the chosen mail is the one last
    // asked about: after asking about m1, choosing m2 clears them, choosing m1 keeps them.
    resumeMailAssistance(core, id);
    onSelect(id);
  };
  return (
    <SidePanel
      className="mail-ai-panel"
      icon="sparkles"
      title={t("AI 도우미")}
      label={t("메일 AI 도우미")}
      closeLabel={t("메일 AI 닫기")}
      onClose={onClose}
    >
      {message ? (
        <ChosenMail messages={messages} message={message} onSelect={choose} />
      ) : (
        <EmptyState
          icon="mail"
          title={t("메일을 열면 내용을 요약하거나 번역하고 답장 초안을 작성할 수 있습니다.")}
        />
      )}
      <MailAiRequests message={message} onReply={onReply} canReply={canReply} />
    </SidePanel>
  );
}

interface ChosenMailProps extends Pick<MailAiPanelProps, "messages" | "onSelect"> {
  message: MailMessage;
}

function ChosenMail({ messages, message, onSelect }: ChosenMailProps) {
  const t = useTranslate();
  const formatDate = useMailDate();
  // Only the first sender is named. An empty name falls back to the text for a missing sender, so
  // that no option begins with a blank.
  const describe = ({ from, date }: MailMessage) =>
    `${nameSenders(from.slice(0, 1)) || t("발신자 없음")} · ${formatDate(date)}`;
  return (
    <section className="mail-ai-mail" aria-label={t("현재 메일")}>
      <p className="mail-ai-subject">
        <Icon name="mail" size={16} />
        {message.subject || t("(제목 없음)")}
      </p>
      <SelectField
        label={t("AI로 분석할 메일")}
        options={messages.map((one) => ({ value: one.id, label: describe(one) }))}
        value={message.id}
        onChange={onSelect}
        help={t(
          "실행할 때 선택한 메일 본문과 요청이 관리자가 설정한 AI 제공자로 전송됩니다. 첨부파일과 다른 메일은 포함하지 않습니다.",
        )}
      />
    </section>
  );
}

/**
 * The request may leave the language out, but a choice in the list must always be a real value.
 */
type AiLanguage = NonNullable<MailAiRequest["language"]>;

const languages: readonly { value: AiLanguage; label: KnownText }[] = [
  { value: "ko", label: "한국어" },
  { value: "en", label: "영어" },
  { value: "ja", label: "일본어" },
];

/**
 * Serves as a ref callback, which React calls with the element when it appears and with null when
 * it goes. Being defined outside the component it stays the same function, so the waiting line is
 * scrolled to once and not again on each render.
 */
function bringIntoSight(element: HTMLElement | null): void {
  element?.scrollIntoView({ block: "nearest" });
}

interface MailAiRequestsProps extends Pick<MailAiPanelProps, "onReply" | "canReply"> {
  message: MailMessage | undefined;
}

function MailAiRequests({ message, onReply, canReply }: MailAiRequestsProps) {
  const t = useTranslate();
  const field = useRef<HTMLTextAreaElement>(null);
  const core = useCore();
  // Must stay above the layout effect that resumes the assistance: effects of a component run in
  // their order, and that one may clear the result that is compared here.
  useLayoutEffect(() => {
    const { result } = mailAssistance.get(core);
    // Equal words mean that the question in the field already has its answer. Then the selection
    // starts at 0 and covers all of it; otherwise both ends lie at the maximum length, which the
    // browser cuts to the end of the text, so the caret stands behind the last word.
    const isAnswered = field.current?.value === result?.instruction;
    // Whoever finds their words there writes on behind them, or the next question in the place of one that has its answer.
    field.current?.setSelectionRange(isAnswered ? 0 : maxMailInstructionLength, maxMailInstructionLength);
  }, [core]);
  useAwaitedField(field);
  const ownLanguage = useLanguage();
  const assistance = useFeatureState(mailAssistance, (state) => state);
  // The default applies only while the stored language is undefined, so the person's own language
  // holds until they choose another.
  const { language = ownLanguage, asked, isPending, error, result } = assistance;
  // Words are kept by account and thread, not by mail: choosing another mail of the same
  // conversation shows the same words.
  const instruction = message ? getInstruction(assistance, message) : "";
  // Keeps the id from the first render. The effect below must judge by the mail that was open when
  // the panel appeared; with the current id in its place, opening the next mail would be a reason
  // to clear the answer.
  const openedId = useRef(message?.id);
  useLayoutEffect(() => resumeMailAssistance(core, openedId.current), [core]);
  const messageId = message?.id;
  // biome-ignore lint/correctness/useExhaustiveDependencies: an answer may come when the next mail is open
  useEffect(() => {
    // Runs when another mail is shown and when a result arrives. Words go only if they are still
    // exactly those that were answered and the answer is about another mail. With no mail open
    // nothing is dropped.
    if (messageId !== undefined) forgetAnsweredWords(core, messageId);
  }, [core, messageId, result]);
  const askFor = (action: MailAiRequest["action"]) => {
    // Each action sends the words along, also a summary or a translation. The promise needs no
    // handling here, since askAboutMail stores a failure as the error text and returns at once
    // while another request is pending.
    if (message) void askAboutMail(core, message, { action, instruction, language });
  };
  // Ending the request keeps the words, so they can be changed and sent again.
  const stop = () => {
    stopAsking(core);
    // Whoever types on then corrects the request. On a phone its keyboard would cover the panel.
    if (!isTouchScreen()) field.current?.focus();
  };
  // Blocks the question alone. A summary, a translation and a reply draft can be asked for without
  // words, and spaces alone count as none.
  const isBlank = instruction.trim() === "";
  return (
    <>
      <form
        className="mail-ai-form"
        hidden={!message}
        onSubmit={(event) => {
          // Without this the browser would submit the form itself and load a page.
          event.preventDefault();
          // Repeats the condition of the submit button, for a submit that does not come through
          // it.
          if (isBlank || isPending) return;
          askFor("ask");
          // The next question takes its place.
          if (document.activeElement === field.current) field.current?.select();
        }}
      >
        <TextAreaField
          ref={field}
          label={t("요청 내용")}
          rows={3}
          maxLength={maxMailInstructionLength}
          placeholder={t("궁금한 내용이나 답장에 넣을 내용을 적어 주세요.")}
          data-draft
          value={instruction}
          onChange={(text) => message && writeInstruction(core, message, text)}
        />
        <Button type="submit" disabled={isPending || isBlank}>
          {t("메일에 질문")}
        </Button>
        <div className="mail-ai-actions">
          <Button icon="sparkles" disabled={isPending} onClick={() => askFor("summarize")}>
            {t("메일 요약")}
          </Button>
          {onReply && (
            <Button icon="reply" disabled={isPending} onClick={() => askFor("reply")}>
              {t("답장 초안")}
            </Button>
          )}
        </div>
        <div className="mail-ai-actions">
          <SelectField
            label={t("메일 번역 언어")}
            options={languages.map(({ value, label }) => ({ value, label: t(label) }))}
            value={language}
            onChange={(next) => mailAssistance.patch(core, { language: next })}
          />
          <Button disabled={isPending} onClick={() => askFor("translate")}>
            {t("번역")}
          </Button>
        </div>
      </form>
      {/* The next mail may be open by now: what is said here is not of that one. */}
      {asked && asked.id !== message?.id && (isPending || error) && (
        <p className="mail-ai-note">{asked.subject || t("(제목 없음)")}</p>
      )}
      {isPending && (
        <p ref={bringIntoSight} className="mail-ai-pending" role="status">
          <Spinner />
          {t("메일을 분석하고 있습니다…")}
          <Button kind="quiet" small onClick={stop}>
            {t("중단")}
          </Button>
        </p>
      )}
      {error && <Callout kind="danger">{error}</Callout>}
      {result && (
        <MailAiAnswer
          result={result}
          isOther={result.message.id !== message?.id}
          canReply={canReply}
          onReply={onReply && ((text) => onReply(result.message, text))}
        />
      )}
    </>
  );
}

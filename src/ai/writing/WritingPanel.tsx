/*
 * Shows the form in which the person asks the AI for a draft and takes it over into their message.
 * What is typed and chosen goes through changeWriting into state kept by place, so it outlives the
 * panel; requestDraft reads it there and writes back pending, error and result, which are rendered
 * here. Whether the composer already holds text decides if ways to refine it or templates for a
 * new one are offered. A draft reaches the composer through the buttons in Draft, which call
 * applyDraft.
 */
import { maxInstructionLength } from "../../contracts/ai/writing";
import "./WritingPanel.css";
import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef } from "react";
import { useComposer, useComposerState } from "../../conversation/composer/composer";
import { useTranslate } from "../../language/useTranslate";
import { isTouchScreen } from "../../lib/screen";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { CheckRow } from "../../ui/CheckRow";
import { isWritable } from "../../ui/focus";
import { Icon } from "../../ui/Icon";
import { IconButton } from "../../ui/IconButton";
import { TextAreaField } from "../../ui/TextAreaField";
import { ToggleButtons } from "../../ui/ToggleButtons";
import { useKeptFocus } from "../../ui/useKeptFocus";
import { useKeyLayer } from "../../ui/useKeyLayer";
import { writingLengths, writingRefineActions, writingTemplates } from "./actions";
import { applyDraft, changeWriting, closeWriting, describeReply, requestDraft, useWriting } from "./writing";

/** Writes with the person: what it proposes goes nowhere by itself. */
export function WritingPanel({ panel }: { panel: RefObject<HTMLElement | null> }) {
  const t = useTranslate();
  const composer = useComposer();
  const writing = useWriting((all) => all);
  const { isCalled, instruction, useContext, length, reference, pending, error, result } = writing;
  // An empty string is a valid pending value: it stands for a draft asked for by instruction
  // alone. A test for truth would leave the buttons enabled while that draft is on its way.
  const busy = pending !== undefined;
  const hasText = useComposerState(({ content }) => content.text.trim() !== "");
  const isUninstructed = instruction.trim() === "";
  const close = () => {
    closeWriting(composer);
    composer.box?.focus();
  };
  useKeyLayer(close);
  // Tells whether the instruction has done its work: the last draft followed it, or it is still
  // the wording that startAiReply fills in. Such text is selected on focus, so that typing
  // replaces it; other wording is left unselected. As an effect event it reads the latest
  // instruction without making the effect run on each keystroke.
  const isReplaced = useEffectEvent(() =>
    [writing.followed, describeReply(composer.core)].includes(instruction),
  );
  const answerCall = useEffectEvent(() => changeWriting(composer, { isCalled: false }));
  useEffect(() => {
    const focused = document.activeElement;
    // From the button that opened it, or called from a message; whoever writes on meanwhile is left in peace.
    const isWriting = isWritable(focused) && !focused.matches(".typing-ahead");
    const isWanted = focused instanceof HTMLButtonElement || (isCalled && !isWriting);
    // The call is used up here, so that a later mount does not take the focus for it again.
    // Clearing it reruns the effect, but the focus is then normally on the textarea or the panel,
    // not on a button, so the second run stops at isWanted.
    if (isCalled) answerCall();
    if (!isWanted) return;
    // What is typed next is for the AI. On a phone its keyboard would cover what there is to press.
    const place = isTouchScreen() ? panel.current : panel.current?.querySelector("textarea");
    place?.focus({ preventScroll: true });
    if (place instanceof HTMLTextAreaElement && isReplaced()) place.select();
  }, [panel, isCalled]);
  useKeptFocus(busy);
  return (
    <section
      ref={panel}
      tabIndex={-1}
      className="ai-writing"
      aria-label={t("AI 글쓰기")}
      onKeyDownCapture={(event) => {
        if (event.key !== "Enter") return;
        const isAsking = event.ctrlKey || event.metaKey;
        // Both would submit the form around it, and so send a message that is still being written.
        if (!isAsking && !(event.target instanceof HTMLInputElement)) return;
        // Stopped before the check below, so that Ctrl+Enter with an empty instruction or during a
        // request does nothing instead of reaching the form.
        event.preventDefault();
        event.stopPropagation();
        if (!isAsking || isUninstructed || busy) return;
        // requestDraft reads the instruction before its first await, so typing over the selection
        // cannot change what was asked.
        void requestDraft(composer, "custom");
        // The next wish takes its place.
        if (event.target instanceof HTMLTextAreaElement) event.target.select();
      }}
    >
      <header className="ai-writing-header">
        <Icon name="sparkles" size={16} />
        <h3>{t("AI 글쓰기")}</h3>
        <IconButton icon="close" label={t("닫기")} onClick={close} />
      </header>
      <TextAreaField
        label={t("AI에게 직접 요청")}
        placeholder={t("예: 대표이사에게 보고하는 내용처럼 작성해줘")}
        rows={2}
        maxLength={maxInstructionLength}
        data-draft
        value={instruction}
        onChange={(text) => changeWriting(composer, { instruction: text, error: undefined })}
      />
      <div className="ai-writing-options">
        <CheckRow
          title={t("현재 대화 맥락 참고")}
          checked={useContext}
          onToggle={() => changeWriting(composer, { useContext: !useContext })}
        />
        <ToggleButtons
          label={t("결과 길이")}
          choices={writingLengths.map(([value, label]) => ({ value, label: t(label) }))}
          value={length}
          onChange={(next) => changeWriting(composer, { length: next })}
        />
      </div>
      {reference && (
        <Button
          small
          icon={busy ? "clock" : "reply"}
          disabled={busy}
          onClick={() => void requestDraft(composer, "reply")}
        >
          {busy ? t("답변 작성 중…") : t("참조 메시지에 답변 작성")}
        </Button>
      )}
      <fieldset className="ai-writing-actions" disabled={busy || (!hasText && isUninstructed)}>
        <legend>{hasText ? t("현재 글 다듬기") : t("새 글 작성")}</legend>
        {(hasText ? writingRefineActions : writingTemplates).map(([action, label]) => (
          <Button key={action} small onClick={() => void requestDraft(composer, action)}>
            {t(label)}
          </Button>
        ))}
      </fieldset>
      <Button
        small
        icon={busy ? "clock" : "sparkles"}
        disabled={busy || isUninstructed}
        onClick={() => void requestDraft(composer, "custom")}
      >
        {busy ? t("초안 작성 중…") : t("직접 요청으로 작성")}
      </Button>
      {error && <Callout kind="danger">{error}</Callout>}
      {result && <Draft text={result} />}
      <p className="ai-writing-note">
        {t("AI 초안은 자동 전송되지 않습니다. 내용을 확인한 뒤 직접 보내세요.")}
      </p>
    </section>
  );
}

/** What stays free above a draft. */
const margin = 8;

/**
 * Mounted only while there is a draft. The previous one stays on show during a new request, since
 * requestDraft replaces the result only on success.
 */
function Draft({ text }: { text: string }) {
  const t = useTranslate();
  const composer = useComposer();
  const draft = useRef<HTMLDivElement>(null);
  const apply = useRef<HTMLButtonElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each new draft is brought into sight
  useLayoutEffect(() => {
    const panel = draft.current?.parentElement;
    const header = panel?.firstElementChild;
    // With the draft at 500, the panel at 100 and a header 40 high, scrollTop becomes 500 - 100 -
    // 40 - 8 = 352, which leaves the header's height and the margin free above the draft. The sum
    // holds while both offsets are measured from the same offset parent.
    if (header && draft.current) {
      panel.scrollTop = draft.current.offsetTop - panel.offsetTop - header.clientHeight - margin;
    }
    // The button that asked for it was disabled meanwhile, and so has lost the focus.
    if (document.activeElement === document.body) apply.current?.focus({ preventScroll: true });
  }, [text]);
  return (
    <div ref={draft} className="ai-writing-draft">
      <h4>{t("AI 초안")}</h4>
      <p>{text}</p>
      <div className="ai-writing-draft-actions">
        <Button small onClick={() => applyDraft(composer, "insert")}>
          {t("커서 위치에 삽입")}
        </Button>
        <Button ref={apply} small kind="primary" onClick={() => applyDraft(composer, "replace")}>
          {t("작성창에 적용")}
        </Button>
      </div>
    </div>
  );
}

import { maxPollOptionLength } from "../../contracts/polls";
import "./PollOptionFields.css";
import { type KeyboardEvent, useRef } from "react";
import { flushSync } from "react-dom";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { cutTyped } from "../../ui/cut-typed";
import { IconButton } from "../../ui/IconButton";
import { keepCaret } from "../../ui/keep-caret";
import { maxPollOptions, type PollDraft } from "./poll-draft";

interface PollOptionFieldsProps {
  options: PollDraft["options"];
  onChange: (options: PollDraft["options"]) => void;
  /** The question has been asked already: these are typed next, maybe before the dialog has come. */
  areNext: boolean;
}

/** The answers to choose from. Enter leads on to the next one. */
export function PollOptionFields({ options, onChange, areNext }: PollOptionFieldsProps) {
  const t = useTranslate();
  const list = useRef<HTMLOListElement>(null);
  const isFull = options.length >= maxPollOptions;

  // At once: the next letter may follow before the screen is drawn again.
  const focusField = (index: number) => list.current?.querySelectorAll("input")[index]?.focus();
  const add = () => {
    const lastId = Math.max(...options.map(({ id }) => id));
    flushSync(() => onChange([...options, { id: lastId + 1, text: "" }]));
    focusField(options.length);
  };
  const handleKey = (event: KeyboardEvent, index: number) => {
    if (event.key !== "Enter" || event.ctrlKey || event.metaKey) return;
    // It must not post a poll that is still being written, and while an input method composes the key is its own.
    event.preventDefault();
    if (event.nativeEvent.isComposing) return;
    if (index + 1 < options.length) focusField(index + 1);
    else if (!isFull && options[index]?.text.trim()) add();
  };

  return (
    <fieldset className="poll-option-fields">
      <legend className="field-label">{t("선택지")}</legend>
      <ol ref={list}>
        {options.map((option, index) => (
          <li key={option.id}>
            <span aria-hidden="true">{index + 1}</span>
            <input
              type="text"
              data-takes-keys={areNext && index === 0 ? "" : undefined}
              autoComplete="off"
              aria-label={t(`선택지 ${index + 1}`, `Option ${index + 1}`)}
              maxLength={maxPollOptionLength}
              value={option.text}
              onChange={({ target }) => {
                keepCaret(target);
                onChange(options.with(index, { ...option, text: cutTyped(target, maxPollOptionLength) }));
              }}
              onKeyDown={(event) => handleKey(event, index)}
            />
            <IconButton
              icon="close"
              label={t("선택지 삭제")}
              disabled={options.length <= 2}
              onClick={() => {
                focusField(index === 0 ? 1 : index - 1);
                onChange(options.toSpliced(index, 1));
              }}
            />
          </li>
        ))}
      </ol>
      {!isFull && (
        <Button kind="quiet" small icon="plus" onClick={add}>
          {t("선택지 추가")}
        </Button>
      )}
    </fieldset>
  );
}

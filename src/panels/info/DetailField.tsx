/*
 * Shows one text of a channel as a button and swaps it for a form while it is being edited. The
 * open field, the draft, its error and the saving state all live in the edit object from the
 * parent. Pressing the button calls edit.open, typing calls edit.write and submitting calls
 * edit.save. The button returns once edit.field no longer names this field.
 */
import "./DetailField.css";
import { type KeyboardEvent, useEffect, useRef } from "react";
import {
  type Channel,
  maxChannelHeaderLength,
  maxChannelNameLength,
  maxChannelPurposeLength,
} from "../../contracts/conversations";
import { useTranslate } from "../../language/useTranslate";
import { ActionButton } from "../../ui/ActionButton";
import { Field } from "../../ui/Field";
import { Icon } from "../../ui/Icon";
import { TextCounter } from "../../ui/TextCounter";
import type { ChannelEditField } from "../channels/channel-details";
import type { DetailEdit } from "./useDetailEdit";

interface DetailFieldProps {
  field: ChannelEditField;
  label: string;
  /** Stands there while nothing is written. */
  invitation: string;
  channel: Channel;
  canEdit: boolean;
  edit: DetailEdit;
}

const maxLengths = {
  displayName: maxChannelNameLength,
  purpose: maxChannelPurposeLength,
  header: maxChannelHeaderLength,
} as const;

/**
 * Kept outside the component so that the ref callback stays the same function between renders. An
 * inline one would be called again on each render and pull the focus back. React may pass null
 * when the control goes, hence the optional call.
 */
const takeFocus = (control: HTMLElement | null) => control?.focus();

/** Something that a channel tells about itself; a press lets those who may write it anew. */
export function DetailField({ channel, edit, ...field }: DetailFieldProps) {
  const isEditing = edit.field === field.field;
  // Only a step from editing to not editing may move the focus, so the earlier state is
  // remembered. If the person has clicked into another control meanwhile, activeElement is not the
  // body and the focus stays there.
  const wasEditing = useRef(false);
  const button = useRef<HTMLButtonElement>(null);
  useEffect(() => {
    // The field that had the focus has gone.
    if (wasEditing.current && document.activeElement === document.body) button.current?.focus();
    // Set after the check, which needs the old value.
    wasEditing.current = isEditing;
  }, [isEditing]);

  if (isEditing) return <DetailForm edit={edit} {...field} />;
  const value = channel[field.field];
  return (
    <button
      ref={button}
      type="button"
      className="detail-field"
      disabled={!field.canEdit}
      onClick={() => edit.open(field.field)}
    >
      <span className={value ? "detail-field-text" : "detail-field-text missing"}>
        {value || field.invitation}
      </span>
      {field.canEdit && <Icon name="pencil" size={14} />}
    </button>
  );
}

function DetailForm({ field, label, edit }: Omit<DetailFieldProps, "channel">) {
  const t = useTranslate();
  const text = edit.text ?? "";
  const maxLength = maxLengths[field];
  // Only the textarea needs this; in the one-line input, Enter submits the form by itself.
  const saveByKey = (event: KeyboardEvent<HTMLTextAreaElement>) => {
    // An Enter that confirms a syllable in an input method must not save, and Shift+Enter still
    // breaks the line.
    if (event.key !== "Enter" || event.shiftKey || event.nativeEvent.isComposing) return;
    event.preventDefault();
    edit.save();
  };
  return (
    <form
      className="detail-field-form"
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and load the page anew.
        event.preventDefault();
        edit.save();
      }}
    >
      <Field
        label={label}
        labelHidden
        help={edit.error && <span role="alert">{edit.error}</span>}
        // Nothing is cut, but the server takes no more.
        helpEnd={text.length > maxLength && <TextCounter length={text.length} maxLength={maxLength} />}
      >
        {(control) =>
          field === "displayName" ? (
            <input
              {...control}
              ref={edit.isChosen ? takeFocus : undefined}
              value={text}
              onChange={(event) => edit.write(event.target.value)}
            />
          ) : (
            // Purpose and header may have several lines, which a field of one line would run together.
            <textarea
              {...control}
              ref={edit.isChosen ? takeFocus : undefined}
              rows={1}
              value={text}
              onChange={(event) => edit.write(event.target.value)}
              onKeyDown={saveByKey}
            />
          )
        }
      </Field>
      <ActionButton type="submit" kind="primary" busy={edit.isSaving} busyLabel={t("저장")}>
        {t("저장")}
      </ActionButton>
    </form>
  );
}

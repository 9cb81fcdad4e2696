import { useRef } from "react";
import { useTranslate } from "../../../language/useTranslate";
import { TextField } from "../../../ui/TextField";
import { isMentionName, longestMentionName, normalizeMentionName } from "./mention-name";

interface MentionNameFieldProps {
  value: string;
  onChange: (value: string) => void;
}

/** The field of the name by which people mention a group. It takes only what such a name may hold. */
export function MentionNameField({ value, onChange }: MentionNameFieldProps) {
  const t = useTranslate();
  // Taking letters away while an input method composes would confuse it.
  const isComposing = useRef(false);
  return (
    <TextField
      label={t("멘션 이름")}
      placeholder="design-team"
      maxLength={longestMentionName}
      autoCapitalize="none"
      spellCheck={false}
      aria-invalid={value !== "" && !isMentionName(value)}
      value={value}
      onCompositionStart={() => {
        isComposing.current = true;
      }}
      onCompositionEnd={(event) => {
        isComposing.current = false;
        onChange(normalizeMentionName(event.currentTarget.value));
      }}
      onChange={(text) => onChange(isComposing.current ? text : normalizeMentionName(text))}
    />
  );
}

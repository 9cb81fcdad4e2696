import { useRef } from "react";
import { isChannelMentionName } from "../../../contracts/mentions";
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
  const isWrong = value !== "" && !isMentionName(value);
  return (
    <TextField
      label={t("멘션 이름")}
      placeholder="design-team"
      maxLength={longestMentionName}
      autoCapitalize="none"
      spellCheck={false}
      aria-invalid={isWrong}
      help={
        isWrong &&
        t(
          isChannelMentionName(value)
            ? "채널 전체를 부르는 멘션이라 그룹 이름으로 쓸 수 없습니다."
            : "영문 소문자나 숫자로 시작하고 끝나야 합니다.",
        )
      }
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

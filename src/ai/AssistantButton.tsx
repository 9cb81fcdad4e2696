/*
 * Draws a header button whose pressed and disabled states follow the store. A press goes to
 * toggleAssistant, which checks availability again against the state of that moment, and the title
 * of a disabled button says where it can be used.
 */
import { useCore, useSlice } from "../core/context";
import { useTranslate } from "../language/useTranslate";
import { HeaderButton } from "../ui/HeaderButton";
import { isAssistantAvailable, isAssistantShown, toggleAssistant } from "./assistant";

export function AssistantButton() {
  const t = useTranslate();
  const core = useCore();
  const isAvailable = useSlice(isAssistantAvailable);
  const isShown = useSlice(isAssistantShown);
  return (
    <HeaderButton
      icon="sparkles"
      label={t("AI 도우미")}
      title={isAvailable ? t("AI 도우미") : t("AI 도우미는 채널에서 사용할 수 있습니다.")}
      aria-pressed={isShown}
      disabled={!isAvailable}
      onClick={() => toggleAssistant(core)}
    />
  );
}

import { useCore, useSlice } from "../core/context";
import { useTranslate } from "../language/useTranslate";
import { MenuItem } from "../ui/MenuItem";
import { isAssistantAvailable, toggleAssistant } from "./assistant";

/** The way to the assistant in the menu of phones. */
export function AssistantEntry() {
  const t = useTranslate();
  const core = useCore();
  if (!useSlice(isAssistantAvailable)) return null;
  return <MenuItem icon="sparkles" label={t("AI 도우미")} onChoose={() => toggleAssistant(core)} />;
}

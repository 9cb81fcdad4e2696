import { createContext, type ReactNode, use, useMemo } from "react";
import { usePreferences } from "../../core/context";
import { useLanguage } from "../../language/useTranslate";
import type { ClockSettings } from "../../lib/format";

/** How the person wants to see messages. */
export interface MessageSettings {
  clock: ClockSettings;
  showImagePreviews: boolean;
  showLinkPreviews: boolean;
}

export const MessageSettingsContext = createContext<MessageSettings | undefined>(undefined);

/** Reads the preferences once for a whole list, whose messages then need not follow them each by itself. */
export function MessageSettingsProvider({ children }: { children: ReactNode }) {
  const language = useLanguage();
  const { timeZone, timeFormat, showImagePreviews, showLinkPreviews } = usePreferences();
  const settings = useMemo(
    () => ({ clock: { language, timeZone, timeFormat }, showImagePreviews, showLinkPreviews }),
    [language, timeZone, timeFormat, showImagePreviews, showLinkPreviews],
  );
  return <MessageSettingsContext value={settings}>{children}</MessageSettingsContext>;
}

export function useMessageSettings(): MessageSettings {
  const settings = use(MessageSettingsContext);
  if (settings === undefined) throw new Error("Messages stand in a list with their settings");
  return settings;
}

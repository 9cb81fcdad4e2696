/*
 * Gathers the reader's language, time and preview preferences, the team's document settings and
 * the right to post into one object for drawing messages. It is rebuilt only when one of those
 * values changes identity.
 */
import { useMemo } from "react";
import type { CollaboraSettings } from "../../contracts/documents";
import { usePreferences, useSlice } from "../../core/context";
import { canPostInConversation } from "../../core/team/rights";
import { useLanguage } from "../../language/useTranslate";
import type { ClockSettings } from "../../lib/format";

/** What all messages on screen are drawn with. One object until some of it changes, so that rows can compare it. */
export interface MessageView {
  clock: ClockSettings;
  showImagePreviews: boolean;
  showLinkPreviews: boolean;
  documentSettings: CollaboraSettings | undefined;
  canPost: boolean;
}

export function useMessageView(): MessageView {
  const language = useLanguage();
  const preferences = usePreferences();
  const documentSettings = useSlice(({ team }) => team.documentSettings);
  const canPost = useSlice(canPostInConversation);
  const { timeZone, timeFormat, showImagePreviews, showLinkPreviews } = preferences;
  // Memoised by itself because the view below depends on it: a fresh clock on each render would
  // make a fresh view each time, even with the same time zone.
  const clock = useMemo(() => ({ language, timeZone, timeFormat }), [language, timeZone, timeFormat]);
  return useMemo(
    () => ({ clock, showImagePreviews, showLinkPreviews, documentSettings, canPost }),
    [clock, showImagePreviews, showLinkPreviews, documentSettings, canPost],
  );
}

/*
 * Gathers preferences, team settings and the right to post from the workspace state into one
 * memoized value, in two steps: first the clock, then the view that holds it.
 */
import { useMemo } from "react";
import { defaultPreferences } from "../../contracts/account";
import type { CollaboraSettings } from "../../contracts/file-policy";
import type { ClockSettings } from "../../lib/format";
import { useSlice, useWorkspaceLanguage } from "../core/context";
import { canPostInConversation } from "../state/rights";

/** What all messages on screen are drawn with. One object until some of it changes, so that rows can compare it. */
export interface MessageView {
  clock: ClockSettings;
  showImagePreviews: boolean;
  showLinkPreviews: boolean;
  documentSettings: CollaboraSettings | undefined;
  canPost: boolean;
}

export function useMessageView(): MessageView {
  const language = useWorkspaceLanguage();
  // Without a loaded `me`, or one without preferences, the imported defaults apply.
  const preferences = useSlice(({ account }) => account.me?.preferences ?? defaultPreferences);
  const documentSettings = useSlice(({ team }) => team.documentSettings);
  const canPost = useSlice(canPostInConversation);
  // Taken apart into single values, so that a new preferences object with the same four values
  // leaves both memos below as they are.
  const { timeZone, timeFormat, showImagePreviews, showLinkPreviews } = preferences;
  // Needs a memo of its own: a fresh clock on each render would count as a changed dependency
  // below and rebuild the view every time.
  const clock = useMemo(() => ({ language, timeZone, timeFormat }), [language, timeZone, timeFormat]);
  return useMemo(
    () => ({ clock, showImagePreviews, showLinkPreviews, documentSettings, canPost }),
    [clock, showImagePreviews, showLinkPreviews, documentSettings, canPost],
  );
}

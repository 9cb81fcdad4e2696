/*
 * Follows the selected channel, the info panel, the assistant's panel and the person's preferences
 * for as long as it runs. The first three are written to this browser's storage under the user's
 * id; the last become data attributes on the root element, with the language handed to
 * `rememberLanguage`.
 */
import { rememberLanguage } from "../../language/translate";
import { findChannel } from "../state/team";
import type { Core } from "./core";
import { writeAssistantPanelState, writeInfoPanelState, writeLastChannel } from "./stored-view";
import { watch } from "./watch";

/** Remembers in this browser what the person has open, and shows the page the way they prefer it. */
export function startRememberingView(core: Core): () => void {
  const rememberChannel = () => {
    const { team, view } = core.state;
    const channel = findChannel(team.bootstrap, view.selectedChannelId);
    // An id that `findChannel` does not know writes nothing, so the last channel that was found
    // stays remembered.
    if (channel !== undefined) writeLastChannel(core.userId, channel.id);
  };
  // The channel open at the start is written here, without waiting for the id to change.
  rememberChannel();
  const stops = [
    watch(core, ({ view }) => view.selectedChannelId, rememberChannel),
    watch(
      core,
      ({ overlays }) => overlays.info,
      (info) => writeInfoPanelState(core.userId, info),
    ),
    watch(
      core,
      ({ assistant }) => assistant,
      (panel) => writeAssistantPanelState(core.userId, panel),
    ),
    watch(
      core,
      ({ account }) => account.me?.preferences,
      () => applyPreferences(core),
    ),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}

/** The stylesheets read these attributes of the page's root. */
function applyPreferences(core: Core): void {
  const preferences = core.state.account.me?.preferences;
  if (preferences === undefined) return;
  const { dataset } = document.documentElement;
  dataset.theme = preferences.theme;
  dataset.density = preferences.messageDensity;
  dataset.fontSize = preferences.fontSize;
  // Becomes the text "true" or "false": the attribute is present either way, so a stylesheet has
  // to match its value.
  dataset.reduceMotion = String(preferences.reduceMotion);
  dataset.highContrast = String(preferences.highContrast);
  dataset.showAvatars = String(preferences.showAvatars);
  rememberLanguage(preferences.language);
}

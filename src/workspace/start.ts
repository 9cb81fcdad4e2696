import type { Core } from "../core/core";
import type { Start } from "../core/feature";
import { startReading } from "../core/messages/open";
import { startHistory } from "../core/navigation/history";
import { startRememberingConversation } from "../core/navigation/last-channel";
import { startKeepingWords } from "../core/navigation/may-leave";
import { startSending } from "../core/sending/send-message";
import { openFirstAddress } from "../core/team/links";
import { loadMissingRecords } from "../core/team/load";
import { startUnreadMark } from "../core/team/teams";
import { watch } from "../core/watch";
import { rememberLanguage } from "../language/initial-language";
import { applyAppearance } from "../ui/appearance";
import { onLateFailure } from "../ui/late-failures";
import { startFollowUps } from "./follow-ups";
import { startKeyboard } from "./keyboard/start";
import { startAll } from "./start-all";

/** What runs for as long as the workspace is mounted, before the features. */
const services: Start[] = [
  startHistory,
  startKeepingWords,
  startAppearance,
  startLateFailures,
  startReading,
  startKeyboard,
  startSending,
  startRememberingConversation,
  startUnreadMark,
  startFollowUps,
];

/** Brings a mounted workspace to life; the returned function ends all that it started. */
export function startWorkspace(core: Core): () => void {
  core.guards.start();
  core.sendingSession.renew();
  openFirstAddress(core);
  const stop = startAll(core, [...services, ...core.features.flatMap(({ start }) => start ?? [])]);
  loadMissingRecords(core);
  return () => {
    stop();
    core.sendingSession.end();
    core.guards.stop();
  };
}

/** Shows the page the way the person prefers it. */
function startAppearance(core: Core): () => void {
  return watch(
    core,
    ({ account }) => account.me?.preferences,
    (preferences) => {
      if (preferences === undefined) return;
      applyAppearance(preferences);
      rememberLanguage(preferences.language);
    },
  );
}

/** Whoever has left a screen before its answer came hears of a failure wherever they are. */
function startLateFailures(core: Core): () => void {
  return onLateFailure((text) => core.notify({ text }));
}

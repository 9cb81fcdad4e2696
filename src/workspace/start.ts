import type { Core } from "../core/core";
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
import { runApart } from "../lib/run-apart";
import { applyAppearance } from "../ui/appearance";
import { onLateFailure } from "../ui/late-failures";
import { startFollowUps } from "./follow-ups";
import { startKeyboard } from "./keyboard/start";

/** What runs for as long as the workspace is mounted, before the features. Each starts here and gives its end. */
const services: ((core: Core) => () => void)[] = [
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
  const starts = [...services, ...core.features.flatMap(({ start }) => start ?? [])];
  const stops = starts.map((start) => runApart(() => start(core)));
  loadMissingRecords(core);
  return () => {
    for (const stop of stops.reverse()) runApart(() => stop?.());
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

import type { Core } from "../../../core/core";
import { startPolling } from "../../../lib/polling";
import { cancelControls, tankControls } from "../controls/controls";
import { listenToKeys } from "../controls/keys";
import { changeControls, controlPreferences } from "../controls/preferences";
import { tankBattleNews } from "../news";
import { startSoundCues } from "../sound/cues";
import { startSound } from "../sound/sound";
import { dropAnswers, refreshTankBattle, showLostConnection } from "./actions";
import { canAim, isMyTurn } from "./situation";
import { battleState } from "./tank-battle";

const clockEveryMs = 250;
const fetchEveryMs = 3000;

/** Lets go of all controls when the turn changes or nobody is at the page. */
function guardControls(core: Core): () => void {
  const life = new AbortController();
  const cancel = () => cancelControls(core);
  const stopWatching = battleState.watch(
    core,
    (battle) => [battle.game?.id, battle.game?.round, isMyTurn(battle), canAim(battle)].join(),
    cancel,
  );
  addEventListener("blur", cancel, { signal: life.signal });
  document.addEventListener("visibilitychange", cancel, { signal: life.signal });
  return () => {
    life.abort();
    stopWatching();
  };
}

/** Fetches what has changed, unless the answer to an action of one's own brings it. */
function followNews(core: Core): () => void {
  const look = () => {
    const { gameId, revision } = tankBattleNews.get(core);
    const { game, isBusy } = battleState.get(core);
    const isKnown = game?.id === gameId && game.revision >= revision;
    if (gameId && !isBusy && !isKnown) void refreshTankBattle(core);
  };
  const stops = [
    tankBattleNews.watch(core, (news) => news, look),
    battleState.watch(core, ({ isBusy }) => isBusy, look),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}

/** Plays or watches the battle of a conversation until the returned function is called; the battle goes on without. */
export function enterTankBattle(core: Core, conversationId: string): () => void {
  battleState.patch(core, { conversationId, now: Date.now() });
  controlPreferences.reset(core);
  changeControls(core, {});
  const clock = setInterval(
    () => battleState.patch(core, ({ clockOffset }) => ({ now: Date.now() + clockOffset })),
    clockEveryMs,
  );
  const polling = startPolling(() => refreshTankBattle(core), { intervalMs: fetchEveryMs });
  // Without a connection nothing is fetched that could fail.
  const tellLoss = () => showLostConnection(core);
  addEventListener("offline", tellLoss);
  const stops = [
    () => removeEventListener("offline", tellLoss),
    followNews(core),
    startSound(core),
    startSoundCues(core),
    guardControls(core),
    listenToKeys(core),
  ];
  return () => {
    clearInterval(clock);
    polling.stop();
    for (const stop of stops) stop();
    cancelControls(core);
    dropAnswers(core);
    battleState.reset(core);
    tankControls.reset(core);
  };
}

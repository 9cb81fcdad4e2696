import type { Core } from "../../../core/core";
import { startPolling } from "../../../lib/polling";
import { cancelControls, tankControls } from "../controls/controls";
import { listenToKeys } from "../controls/keys";
import { changeControls, controlPreferences } from "../controls/preferences";
import { tankBattleNews } from "../news";
import { startSoundCues } from "../sound/cues";
import { startSound } from "../sound/sound";
import { dropAnswers, refreshTankBattle } from "./actions";
import { canAim, isMyTurn } from "./situation";
import { tankBattle } from "./tank-battle";

const clockEveryMs = 250;
const fetchEveryMs = 3000;

/** Lets go of all controls when the turn changes or nobody is at the page. */
function guardControls(core: Core): () => void {
  const life = new AbortController();
  const cancel = () => cancelControls(core);
  const stopWatching = tankBattle.watch(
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

/** Plays or watches the battle of a conversation until the returned function is called; the battle goes on without. */
export function enterTankBattle(core: Core, conversationId: string): () => void {
  tankBattle.patch(core, { conversationId, now: Date.now() });
  controlPreferences.reset(core);
  changeControls(core, {});
  const clock = setInterval(
    () => tankBattle.patch(core, ({ clockOffset }) => ({ now: Date.now() + clockOffset })),
    clockEveryMs,
  );
  const polling = startPolling(() => refreshTankBattle(core), { intervalMs: fetchEveryMs });
  const refresh = () => void refreshTankBattle(core);
  const stopHearing = tankBattleNews.watch(core, ({ changes }) => changes, refresh);
  const stops = [
    stopHearing,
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
    tankBattle.reset(core);
    tankControls.reset(core);
  };
}

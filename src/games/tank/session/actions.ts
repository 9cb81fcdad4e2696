import { requestTankBattle } from "../../../api/tank-battle";
import { doOnce, isInDoubt, isUnanswered } from "../../../api/unanswered";
import type { TankAction, TankBattleState } from "../../../contracts/tank-battle";
import type { Core } from "../../../core/core";
import type { KnownText } from "../../../language/texts";
import { describeRefusal } from "../../../lib/describe-refusal";
import { takeAnswer } from "./take-answer";
import { battleState } from "./tank-battle";

/** An action without the state that it is based on. */
type Intention<Action = TankAction> = Action extends { gameId: string }
  ? Omit<Action, "gameId" | "revision">
  : Action;

const fetches = "tank battle";
const actions = "tank battle action";

/** Drops whatever is still to come for the battle. */
export function dropAnswers({ guards }: Core): void {
  guards.bump(fetches);
  guards.bump(actions);
}

function showFailure(core: Core, of: "fetching" | "acting", error: unknown, otherwise: KnownText): void {
  battleState.patch(core, { isLoading: false, failure: { of, text: describeRefusal(error, otherwise) } });
}

/** Says that the device has no connection; the next answer takes it back. */
export function showLostConnection(core: Core): void {
  battleState.patch(core, {
    failure: { of: "fetching", text: "연결이 끊겼습니다. 대전은 계속 진행됩니다." satisfies KnownText },
  });
}

/** Fetches the battle; whoever asks while an answer is on its way gets a newer one right after it. */
export async function refreshTankBattle(core: Core): Promise<void> {
  const { conversationId, fetching } = battleState.get(core);
  if (fetching !== "none") {
    battleState.patch(core, { fetching: "asked again" });
    return;
  }
  battleState.patch(core, { fetching: "under way" });
  const guard = core.guards.latest(fetches);
  try {
    const answer = await requestTankBattle(conversationId, undefined, guard.signal);
    guard.apply(() =>
      battleState.patch(core, (battle) => ({
        failure: battle.failure?.of === "fetching" ? undefined : battle.failure,
        ...takeAnswer(battle, answer, Date.now()),
      })),
    );
  } catch (error) {
    guard.apply(() => {
      if (isUnanswered(error) && battleState.get(core).game?.status === "playing") showLostConnection(core);
      else showFailure(core, "fetching", error, "대전을 불러오지 못했습니다.");
    });
  }
  if (guard.signal.aborted) return;
  const isOutdated = battleState.get(core).fetching === "asked again";
  battleState.patch(core, { fetching: "none" });
  if (isOutdated) await refreshTankBattle(core);
}

function baseOn(game: TankBattleState | null, intention: Intention): TankAction | undefined {
  if (intention.type === "create") return intention;
  return game ? { ...intention, gameId: game.id, revision: game.revision } : undefined;
}

/** Does something in the battle, one thing at a time; tells whether the server has accepted it. */
export async function sendTankAction(core: Core, intention: Intention): Promise<boolean> {
  const { conversationId, game, isBusy } = battleState.get(core);
  const action = baseOn(game, intention);
  if (isBusy || !action) return false;
  battleState.patch(core, { isBusy: true, failure: undefined });
  if (action.type === "create") battleState.patch(core, { supersededId: game?.id });

  const guard = core.guards.latest(actions);
  try {
    const answer = await doOnce(
      () => requestTankBattle(conversationId, action),
      async () => {
        const newest = await requestTankBattle(conversationId);
        // The battle has gone on: what was done is to be seen in it.
        const hasGoneOn = newest.game?.id !== game?.id || newest.game?.revision !== game?.revision;
        return hasGoneOn ? newest : undefined;
      },
    );
    guard.apply(() => battleState.patch(core, (battle) => takeAnswer(battle, answer, Date.now())));
    return true;
  } catch (error) {
    // Where nobody could find out, the battle itself says that there is no connection.
    if (!isInDoubt(error))
      guard.apply(() => showFailure(core, "acting", error, "조작을 처리하지 못했습니다."));
    if (!guard.signal.aborted) await refreshTankBattle(core);
    return false;
  } finally {
    guard.apply(() => battleState.patch(core, { isBusy: false }));
  }
}

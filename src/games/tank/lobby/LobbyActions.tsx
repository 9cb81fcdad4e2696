/*
 * Offers the next step by where the person stands: create a battle, join the one in the lobby, or
 * get ready and, as host, start it. The early returns make these cases exclude each other, so the
 * last part can rely on a seat of one's own. Each press goes out through sendTankAction, and every
 * button is disabled while the battle is busy.
 */
import { useCore } from "../../../core/context";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { sendTankAction } from "../session/actions";
import { canCreate, findMe } from "../session/situation";
import { battleState } from "../session/tank-battle";
import { useBattle } from "../session/useBattle";

/** What the person can do next on the way to the battlefield. */
export function LobbyActions() {
  const core = useCore();
  const t = useTranslate();
  const isNew = useBattle(canCreate);
  const isBusy = useBattle((battle) => battle.isBusy);
  const mode = useBattle((battle) => battle.mode);
  const me = useBattle(findMe);
  const game = useBattle((battle) => battle.game);
  const players = game?.players ?? [];

  // Tank and options are read from the state at the moment of the press, so this component need
  // not render again when they change.
  const create = () => {
    const { tank, isRandomTank, options } = battleState.get(core);
    void sendTankAction(core, { type: "create", tank, mode, randomTank: isRandomTank, options });
  };
  const join = () => {
    const { tank, isRandomTank } = battleState.get(core);
    void sendTankAction(core, { type: "join", tank, randomTank: isRandomTank });
  };
  if (isNew) {
    return (
      <Button kind="primary" disabled={isBusy} onClick={create}>
        {mode === "solo" ? t("컴퓨터와 시작") : t("대기실 만들기")}
      </Button>
    );
  }
  // Without a seat the only thing to do is join, and a sixth player closes the room.
  if (!me) {
    return (
      <Button kind="primary" disabled={isBusy || players.length >= 6} onClick={join}>
        {t("대전 참여")}
      </Button>
    );
  }
  // Starting takes at least two players with all of them ready, the host included, so the host
  // gets the ready button as well.
  const isHost = game?.hostId === me.accountId;
  return (
    <>
      {!isHost && <p>{t("방장이 시작하면 전장으로 이동합니다.")}</p>}
      <Button
        disabled={isBusy}
        onClick={() => void sendTankAction(core, { type: "ready", ready: !me.ready })}
      >
        {me.ready ? t("준비 취소") : t("준비 완료")}
      </Button>
      {isHost && (
        <Button
          kind="primary"
          disabled={isBusy || players.length < 2 || players.some(({ ready }) => !ready)}
          onClick={() => void sendTankAction(core, { type: "start" })}
        >
          {t("대전 시작")}
        </Button>
      )}
    </>
  );
}

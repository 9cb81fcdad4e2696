/*
 * Runs a dialog that moves through three views: the catalogue, the setup fields of a chosen lot
 * game, and the outcome of a draw. Two values decide which view shows, and renderView and
 * renderButtons both depend on them: `game`, set by choosing from the catalogue, and `reveal`,
 * held by useReveal. Pressing start sends the current setup through runGame, and the outcome
 * either closes the dialog or is passed to `show`. The setup outlives a change of game, so the
 * people picked for one game are still picked for the next.
 */
import "./MiniGameHub.css";
import { useEffect, useRef, useState } from "react";
import { listChannelMembers } from "../../api/conversations";
import { Making } from "../../api/unanswered";
import { useCore } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { useTranslate } from "../../language/useTranslate";
import { describeRefusal } from "../../lib/describe-refusal";
import { ActionButton } from "../../ui/ActionButton";
import { Button } from "../../ui/Button";
import { Dialog } from "../../ui/Dialog";
import { LoadFailure } from "../../ui/LoadFailure";
import { Loading } from "../../ui/Loading";
import { useAction } from "../../ui/useAction";
import { useAnswer } from "../../ui/useAnswer";
import { hasTooManyMembers, type LotGame, type MiniGame } from "./catalogue";
import { MiniGameCatalogue } from "./MiniGameCatalogue";
import { MiniGamePicture } from "./MiniGamePicture";
import { MiniGameSetupFields } from "./MiniGameSetupFields";
import { MiniGameOutcome } from "./reveal/MiniGameOutcome";
import { type GameOutcome, runGame } from "./run-game";
import { buildRequest, filterEligibleMembers, isPlayable, type MiniGameSetup, startSetup } from "./setup";
import { useReveal } from "./useReveal";

/** The games for a break: one chooses a game and who takes part, and sees what chance makes of it. */
export function MiniGameHub({ conversationId }: { conversationId: string }) {
  const core = useCore();
  const t = useTranslate();
  const close = useDialogClose();
  const members = useAnswer(conversationId, () => listChannelMembers(conversationId));
  const [game, setGame] = useState<LotGame>();
  const [changedSetup, setSetup] = useState<MiniGameSetup>();
  const { reveal, show, forget } = useReveal(close);

  // While the members are loading or could not be loaded there is no answer, and the list is
  // empty.
  const eligible = filterEligibleMembers(members.answer ?? []);
  // Until somebody changes a field, the setup is worked out afresh from the eligible members, so
  // it follows them once they have loaded. From the first change on, the stored setup wins.
  const setup = changedSetup ?? startSetup(eligible);
  // The initializer makes a single Making for the life of the dialog, and each run is handed that
  // same one.
  const [running] = useState(() => new Making<GameOutcome>());
  const run = useAction(
    async (played: LotGame) => {
      // The game travels with its outcome, because by the time the answer is there another game
      // may have been chosen.
      const { kind, title } = played;
      return {
        played,
        outcome: await runGame(core, conversationId, buildRequest(kind, setup), title, running),
      };
    },
    (failure, played) => {
      // A failure of a game that is no longer open gets that game's title in front, so that it
      // isn't taken for a failure of the one on screen.
      const text = describeRefusal(failure, t("게임을 실행하지 못했습니다."));
      return played === game ? text : `${t(played.title)} · ${text}`;
    },
    ({ played, outcome }) => {
      // Whoever has gone on to another game finds the result in the conversation.
      if (played !== game) return;
      // This outcome brings no result to reveal, so there is nothing left to show here.
      if (outcome === "told in the conversation") close();
      else show(outcome);
    },
  );

  const view = useRef<HTMLDivElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new view takes the pressed button away, and the focus with it
  useEffect(() => {
    // When the focused element is removed, the browser falls back to the body. Focusing the view
    // then keeps keyboard users inside the dialog; focus that is still on some other element is
    // left alone.
    if (document.activeElement === document.body) view.current?.focus();
  }, [game, reveal]);

  function choose(chosen: MiniGame) {
    // Having `open` is what tells a shared game from a lot game. The dialog closes first and the
    // game's own screen opens after it.
    if ("open" in chosen) {
      close();
      chosen.open(core);
    } else {
      // The error of an earlier game must not stay above the new one.
      setGame(chosen);
      run.setError(undefined);
    }
  }

  function renderView() {
    if (members.isPending) return <Loading text={t("구성원을 불러오는 중입니다.")} />;
    if (game === undefined) {
      return (
        <>
          <LoadFailure of={members}>
            {describeRefusal(members.failure?.error, t("구성원을 불러오지 못했습니다."))}
          </LoadFailure>
          <MiniGameCatalogue
            isCrowded={hasTooManyMembers(members.answer ?? [])}
            disabled={members.failure !== undefined}
            onChoose={choose}
          />
        </>
      );
    }
    // The key gives each result a fresh component, so a second fortune cookie starts its reveal
    // anew. This test has to come before the setup fields, since `game` stays set during a reveal.
    if (reveal) return <MiniGameOutcome key={reveal.result.id} title={t(game.title)} {...reveal} />;
    return <MiniGameSetupFields kind={game.kind} eligible={eligible} setup={setup} onChange={setSetup} />;
  }

  function renderButtons(chosen: LotGame) {
    const { kind, title } = chosen;
    // Before a result there are the way back and the start button, which stays disabled until the
    // setup is playable for this kind. Afterwards a fortune cookie can be drawn again at once,
    // while other games offer the way back to the catalogue.
    if (!reveal) {
      return (
        <>
          <Button kind="quiet" icon="back" className="dialog-start" onClick={() => setGame(undefined)}>
            {t("게임 목록")}
          </Button>
          <ActionButton
            kind="primary"
            busy={run.busy}
            busyLabel={t("결과를 만드는 중…")}
            disabled={!isPlayable(kind, setup)}
            onClick={() => void run.run(chosen)}
          >
            {t(`${t(title)} 시작`, `Start ${t(title).toLowerCase()}`)}
          </ActionButton>
        </>
      );
    }
    // They keep their place while the result is being revealed.
    const className = reveal.isRevealing ? "mini-game-hidden" : undefined;
    return (
      <>
        {kind === "fortune_cookie" ? (
          <ActionButton
            className={className}
            busy={run.busy}
            busyLabel={t("다시 뽑는 중…")}
            onClick={() => void run.run(chosen)}
          >
            {t("포춘 쿠키 다시 뽑기")}
          </ActionButton>
        ) : (
          <Button
            className={className}
            onClick={() => {
              // A reveal left in place would make the next chosen game open on the old outcome
              // instead of its setup fields.
              forget();
              setGame(undefined);
            }}
          >
            {t("다른 게임")}
          </Button>
        )}
        <Button kind="primary" className={className} onClick={close}>
          {t("완료")}
        </Button>
      </>
    );
  }

  return (
    <Dialog
      size="large"
      focusesClose
      mark={game && <MiniGamePicture kind={game.kind} />}
      eyebrow={t("잠깐 쉬어 가기")}
      title={game ? t(game.title) : t("미니게임", "Mini games")}
      error={run.error}
      footer={game && renderButtons(game)}
      onClose={close}
    >
      <div ref={view} className="mini-game-view" tabIndex={-1}>
        {renderView()}
      </div>
    </Dialog>
  );
}

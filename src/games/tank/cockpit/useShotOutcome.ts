/*
 * Delays the announcement of what a shot did until its playback ends, by carrying the text from
 * one effect run to the next in a ref.
 */
import { useEffect, useRef } from "react";
import type { TankBattleState } from "../../../contracts/tank-battle";
import { useCore } from "../../../core/context";
import { useTranslate } from "../../../language/useTranslate";
import { isShotPlaying } from "../playback/timeline";
import { useBattle } from "../session/useBattle";
import { shotOutcome } from "../turn-status";

/** Tells what a shot has done, once it has been played to its end. */
export function useShotOutcome(game: TankBattleState): void {
  const core = useCore();
  const t = useTranslate();
  const isPlaying = useBattle(({ now }) => isShotPlaying(game, now));
  const outcome = isPlaying ? shotOutcome(game, t) : "";
  const awaited = useRef("");
  useEffect(() => {
    // When playback stops the outcome is emptied, and this run speaks the text that the run before
    // has stored.
    if (awaited.current) core.speak(awaited.current);
    awaited.current = outcome;
  }, [core, outcome]);
}

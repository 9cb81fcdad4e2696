/*
 * Picks the picture for a result, and for most kinds a moving stage that stands in for it during
 * the reveal. Wheel and ladder are recognised by their kind, the others by which part of the
 * result is filled.
 */
import type { MiniGameResult } from "../../../contracts/mini-games";
import { useTranslate } from "../../../language/useTranslate";
import { FortuneCookieCard } from "../../results/FortuneCookieCard";
import { DrawDrumStage } from "./DrawDrumStage";
import { FortuneBreakStage } from "./FortuneBreakStage";
import { LadderResultBoard } from "./LadderResultBoard";
import { OrderList } from "./OrderList";
import { ShuffleStage } from "./ShuffleStage";
import { TeamCards } from "./TeamCards";
import { WheelReveal } from "./WheelReveal";
import { WinnerList } from "./WinnerList";

/** The picture of a result, and what moves until it is there. */
export function MiniGameReveal({ result, isRevealing }: { result: MiniGameResult; isRevealing: boolean }) {
  const t = useTranslate();
  const { kind, participants, teams, order, fortune, winners } = result;
  // The wheel handles both phases itself, because the disc that turns is also the one that shows
  // where it stopped.
  if (kind === "wheel") return <WheelReveal result={result} isRevealing={isRevealing} />;
  // The ladder needs no stage, since its ways draw themselves.
  if (kind === "ladder") return <LadderResultBoard result={result} />;
  // The kind checks must come first, and the winners come last as the case for whatever has no
  // teams, order or fortune.
  if (teams.length > 0) {
    return isRevealing ? (
      <ShuffleStage people={participants} label={t("구성원을 고르게 섞는 중")} />
    ) : (
      <TeamCards teams={teams} />
    );
  }
  if (order.length > 0) {
    return isRevealing ? (
      <ShuffleStage people={participants} label={t("순서를 섞는 중")} />
    ) : (
      <OrderList order={order} />
    );
  }
  if (fortune) {
    return isRevealing ? <FortuneBreakStage /> : <FortuneCookieCard result={fortune} variant="full" />;
  }
  return isRevealing ? <DrawDrumStage people={participants} /> : <WinnerList winners={winners} />;
}

/*
 * Puts a heading and a line of text above the picture of a result, and tells screen readers how
 * far the reveal has come. The result is there from the start; `isRevealing` decides whether the
 * texts may treat it as known. Once it is false, the result is also put into words and spoken.
 */
import "./MiniGameOutcome.css";
import { useEffect } from "react";
import type { MiniGameParticipant, MiniGameResult } from "../../../contracts/mini-games";
import { useCore } from "../../../core/context";
import type { Translate } from "../../../language/translate";
import { useTranslate } from "../../../language/useTranslate";
import { LiveRegion } from "../../../ui/LiveRegion";
import { nameTeam } from "../../name-team";
import { MiniGameReveal } from "./MiniGameReveal";

const listNames = (people: readonly MiniGameParticipant[]) =>
  people.map(({ displayName }) => displayName).join(", ");

/** Says what the picture shows: who has won, who comes when, who plays with whom, or the fortune. */
function readResult({ winners, order, teams, fortune }: MiniGameResult, t: Translate): string {
  const lines = teams.map(({ name, members }) => `${nameTeam(t, name)}: ${listNames(members)}`);
  // Joins whatever the result holds; filtering drops the empty strings and the missing fortune, so
  // that no stray full stops are read out. Two winners and nothing else give just their two names
  // with a comma between.
  return [listNames(winners), listNames(order), ...lines, fortune?.fortune].filter(Boolean).join(". ");
}

interface MiniGameOutcomeProps {
  /** The game's. */
  title: string;
  result: MiniGameResult;
  /**
   * While true, neither the texts nor the speech may give the result away.
   */
  isRevealing: boolean;
}

/** What a game came to, after a moment of suspense. */
export function MiniGameOutcome({ title, result, isRevealing }: MiniGameOutcomeProps) {
  const t = useTranslate();
  const core = useCore();
  // A fortune cookie goes without the heading and has its own closing line, without the countdown.
  const isFortune = result.kind === "fortune_cookie";
  useEffect(() => {
    // Speaking has to wait for the end of the reveal, or listeners would know the result before it
    // is shown.
    if (!isRevealing) core.speak(readResult(result, t));
  }, [core, isRevealing, result, t]);
  return (
    <>
      <LiveRegion
        text={
          isRevealing
            ? t(`${title} 결과를 섞는 중`, `Shuffling the result of ${title}`)
            : t(`${title} 결과 공개 완료`, `The result of ${title} is shown`)
        }
      />
      <div className="mini-game-outcome-heading">
        {!isFortune && <h3>{isRevealing ? title : t(`${title} 결과`, `${title} result`)}</h3>}
        <p>
          {isRevealing
            ? t("결과를 공개하기 전에 마지막으로 섞고 있습니다.")
            : isFortune
              ? t("포춘 쿠키 메시지가 대화창에 공유되었습니다.")
              : t("결과가 대화창에 공유되었습니다. 10초 후 닫힙니다.")}
        </p>
      </div>
      <MiniGameReveal result={result} isRevealing={isRevealing} />
    </>
  );
}

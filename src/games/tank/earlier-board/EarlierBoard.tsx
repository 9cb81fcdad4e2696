/*
 * Draws one frame of a battle on the earlier field as a single SVG. A frame clock supplies the
 * time, earlierSceneAt turns the battle and that time into a scene, and ground, hazards, tanks and
 * shells are drawn from this one scene, so they agree on the moment. The strongest impact then
 * shifts and turns the whole group. Order matters inside it, because later children are painted
 * over earlier ones.
 */
import "./EarlierBoard.css";
import { useRef } from "react";
import type { TankBattleState, TankDirection } from "../../../contracts/tank-battle";
import { useTranslate } from "../../../language/useTranslate";
import { isMotionReduced } from "../../../ui/appearance";
import { shakeOffset } from "../battlefield/camera";
import { useFrameClock } from "../battlefield/useFrameClock";
import { useViewSize } from "../battlefield/useViewSize";
import { hudWindRound, isShotPlaying } from "../playback/timeline";
import { WindStreams } from "../wind/WindStreams";
import { EarlierBackdrop } from "./EarlierBackdrop";
import { EarlierFirePillar } from "./EarlierFirePillar";
import { EarlierGround } from "./EarlierGround";
import { EarlierHazards } from "./EarlierHazards";
import { EarlierShellEffect } from "./EarlierShellEffect";
import { EarlierTankUnit } from "./EarlierTankUnit";
import { earlierSceneAt, findStrongest } from "./earlier-scene";
import { legacyBoard } from "./geometry";

interface EarlierBoardProps {
  game: TankBattleState;
  /**
   * The viewer's account. It decides which tank takes the angle and direction given here.
   */
  accountId: string;
  /** How the viewer's tank aims. */
  angle: number;
  direction: TankDirection;
  /** The server's time, as far as it is known. */
  now: number;
}

const { width, height } = legacyBoard;

/** The small field of battles that were fought by rules that are no more. */
export function EarlierBoard({ game, accountId, angle, direction, now }: EarlierBoardProps) {
  const t = useTranslate();
  const board = useRef<SVGSVGElement>(null);
  const view = useViewSize(board);
  // The full width of the field is shown, so the height follows from the shape of the element: one
  // of 1000 by 500 pixels shows half as many units in height as in width.
  const viewHeight = (width * view.height) / view.width;
  const reduced = isMotionReduced();
  const { shot } = game;
  // The second value is the moment the shot ends. It is 0 without a shot or with reduced motion,
  // when there is nothing to animate.
  const clock = useFrameClock(now, shot && !reduced ? shot.startedAt + shot.duration : 0);

  const given = { game, accountId, angle, direction, viewHeight, isMotionReduced: reduced };
  const scene = earlierSceneAt(given, clock);
  const strongest = findStrongest(scene.impacts);
  // An age of −1 stands for no impact, as shakeOffset gives no shift before 0.
  const shake = shakeOffset(strongest?.age ?? -1, strongest?.feedback.strength ?? 0);
  const { wind } = hudWindRound(game, clock);
  // While a shot plays, the pillar stored with it is drawn, so the flames fit the flight being
  // watched and not the state after it.
  const pillar = isShotPlaying(game, clock) ? game.shot.firePillar : game.firePillar;
  // Anchors the view to the foot of the field. A view higher than the field gets a negative top
  // and shows more sky.
  const top = height - viewHeight;
  // The tank-blast gradient is defined here because the muzzle flash and the impact bursts refer
  // to it by its id.
  return (
    <svg
      ref={board}
      className="tank-battle-board"
      viewBox={`0 ${top} ${width} ${viewHeight}`}
      role="img"
      aria-label={t("바람의 영향을 받는 포탄과 파괴 가능한 지형 위의 탱크 전장")}
      data-replaying={scene.isReplaying}
      data-impact-kind={strongest?.feedback.kind}
    >
      <radialGradient id="tank-blast">
        <stop stopColor="#fffbe6" />
        <stop offset="0.35" stopColor="#ffd75e" />
        <stop offset="0.7" stopColor="#ff7a2f" />
        <stop offset="1" stopColor="#e0311a" stopOpacity="0" />
      </radialGradient>
      <g transform={`translate(${shake.x} ${shake.y}) rotate(${shake.rotation} 540 280)`}>
        <EarlierBackdrop viewHeight={viewHeight} />
        {wind !== 0 && !reduced && <WindStreams wind={wind} width={width} top={top + 115} />}
        {pillar && <EarlierFirePillar pillar={pillar} isStill={reduced} />}
        <EarlierGround heights={scene.moment.terrain} />
        <EarlierHazards hazards={scene.moment.hazards} />
        {scene.moment.players.map((tank, seat) => (
          <EarlierTankUnit key={tank.accountId} scene={scene} tank={tank} seat={seat} />
        ))}
        {scene.isReplaying &&
          shot?.paths.map((path, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a shell is its number
            <EarlierShellEffect key={index} scene={scene} path={path} index={index} />
          ))}
      </g>
    </svg>
  );
}

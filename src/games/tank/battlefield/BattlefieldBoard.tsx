/*
 * Draws the battle for one moment in time. The clock and the game give a scene, from which come
 * the camera, the shake and most of the layers; the ground is worked out separately, as it changes
 * only when shells land. Layers inside the translated group use field coordinates and move with
 * the camera, while backdrop, wind, fog and snow are fixed to the view. Dragging on the field
 * reports an angle through `onAim`, and the new angle comes back as a prop. The minimap can move
 * the sight until the situation changes.
 */
import { type PointerEvent, useMemo, useRef, useState } from "react";
import type { TankAmmo, TankDirection, TankItemId } from "../../../contracts/tank-battle";
import { translateMessage } from "../../../language/translate";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { isMotionReduced } from "../../../ui/appearance";
import { isAlive, type RulesGame } from "../engine/game";
import { tankMaps } from "../engine/tank-maps";
import { bandsAfterLandings } from "../playback/timeline";
import { WindStreams } from "../wind/WindStreams";
import { AimGuide } from "./AimGuide";
import { aimFromPointer } from "./aim";
import "./BattlefieldBoard.css";
import { BattlefieldTank } from "./BattlefieldTank";
import { Backdrop } from "./backdrop/Backdrop";
import { placeCamera, shakeOffset } from "./camera";
import { Fog } from "./Fog";
import { Ground } from "./Ground";
import { Hazards } from "./Hazards";
import { Impacts } from "./Impacts";
import { Minimap } from "./Minimap";
import { stackNames } from "./name-rows";
import { Pillars } from "./Pillars";
import { Shells } from "./Shells";
import { Snow } from "./Snow";
import { Supplies } from "./Supplies";
import { followSight, sceneAt } from "./scene";
import { Tornado } from "./Tornado";
import { findTilt } from "./tank-pose";
import { bandsToPaths } from "./terrain-outline";
import { toDrawing } from "./to-drawing";
import { useFrameClock } from "./useFrameClock";
import { useViewSize } from "./useViewSize";

interface BattlefieldBoardProps {
  game: RulesGame;
  accountId: string;
  /** How the viewer's tank aims. */
  angle: number;
  /**
   * Here only the guide uses power, ammo and item, whereas angle and direction are also handed to
   * the tanks.
   */
  power: number;
  direction: TankDirection;
  ammo?: TankAmmo;
  item?: TankItemId | null;
  /** The server's time, as far as it is known. */
  now: number;
  /** Takes the angle to which the viewer has dragged the barrel. */
  onAim: (angle: number) => void;
}

/** The field of a battle, seen through a camera that follows what happens. */
export function BattlefieldBoard({
  game,
  accountId,
  angle,
  power,
  direction,
  ammo = "basic",
  item = null,
  now,
  onAim,
}: BattlefieldBoardProps) {
  const t = useTranslate();
  const language = useLanguage();
  const field = useRef<SVGSVGElement>(null);
  const view = useViewSize(field);
  const clock = useFrameClock(now);
  // The scene holds what is true at this instant, which during a replay differs from `game`. Later
  // lines have to choose between the two with care.
  const scene = sceneAt(game, accountId, clock, isMotionReduced());
  const { isReplaying, moment, impacts, me, wind } = scene;
  const { gdd, shot } = game;
  const { map, mode, teams } = gdd.options;

  // A count rather than the impacts themselves: it compares by value, so the ground below is
  // worked out again when another shell lands and not on each frame. Outside a replay it is
  // `undefined`, which selects the game's own bands.
  const landings = isReplaying ? moment.impacts.length : undefined;
  const bands = useMemo(
    () => (landings === undefined ? game.gdd.bands : bandsAfterLandings(game, landings)),
    [game, landings],
  );
  // Ground and minimap share this outline, which is rebuilt only when `bands` is another object.
  const outline = useMemo(() => bandsToPaths(bands), [bands]);

  // Whoever has looked elsewhere sees the next turn or shot all the same.
  const situation = [game.round, game.turn, shot?.id, isReplaying].join();
  // A look is stored with the situation in which it was made. Once round, turn, shot or replay
  // changes, the strings differ and the look no longer applies, so nothing has to clear it.
  const [look, setLook] = useState<{ situation: string; x: number }>();
  const follow = followSight(game, accountId, clock, scene.isMotionReduced);
  // Only the horizontal position is the viewer's; the height still comes from `followSight`.
  const sight = look?.situation === situation ? { ...follow, x: look.x } : follow;
  const camera = placeCamera(view, sight.x, sight.y, gdd.bands.length);
  const latest = impacts.at(-1);
  // With no impact yet, an age of -1 and a strength of 0 stand for "none".
  const shake = shakeOffset(latest?.age ?? -1, latest?.feedback.strength ?? 0);

  const aim = (event: PointerEvent<SVGSVGElement>) => {
    const pointer = toDrawing(event.currentTarget, event);
    // Moves arrive without a press too, so the angle changes only while the primary button alone
    // is held, and only for a viewer whose tank is alive.
    if (!pointer || !me || !isAlive(me) || event.buttons !== 1) return;
    // The field is drawn shifted by minus the camera, so the camera is added back to get from the
    // view to the field. A pointer at x 100 with the camera at x 250 aims at x 350.
    const target = { x: pointer.x + camera.x, y: pointer.y + camera.y };
    onAim(aimFromPointer(target, me, direction, findTilt(scene, bands, me)));
  };

  const mapName = translateMessage(language, tankMaps[map].name);
  // A replay shows the weather of its shot, which may not be that of the game now.
  const isSnowing = (isReplaying ? shot?.snow : game.snow) ?? false;
  const nameRows = stackNames(scene, t);
  // The guide is for the viewer's own living tank between replays, and is limited to practice mode
  // or the "plain" map.
  const hasGuide = me && isAlive(me) && !isReplaying && (mode === "practice" || map === "plain");
  return (
    <div className="tank-gdd-view">
      <svg
        ref={field}
        className="tank-gdd-board"
        viewBox={`0 0 ${view.width} ${view.height}`}
        role="img"
        aria-label={t(
          `${mapName} 전장 · 포신을 드래그해 각도 조절`,
          `Battlefield ${mapName} · drag the barrel to set the angle`,
        )}
        data-replaying={isReplaying}
        data-map={map}
        onPointerDown={(event) => {
          // Capture keeps the moves coming to the field when the pointer leaves it during a drag.
          // The press itself aims as well, so a click without a drag is enough to set the angle.
          event.currentTarget.setPointerCapture(event.pointerId);
          aim(event);
        }}
        onPointerMove={aim}
      >
        <Backdrop map={map} view={view} />
        {wind !== 0 && !scene.isMotionReduced && (
          <WindStreams
            wind={wind}
            width={view.width}
            top={Math.min(115, 0.22 * view.height)}
            spacing={Math.min(32, 0.07 * view.height)}
          />
        )}
        <g transform={`translate(${shake.x - camera.x} ${shake.y - camera.y})`}>
          <g className="tank-ground">
            <Ground map={map} bands={bands} outline={outline} isSnowy={isSnowing} />
          </g>
          <Pillars scene={scene} top={camera.y} />
          <Tornado scene={scene} top={camera.y} />
          <Supplies game={game} />
          <Hazards scene={scene} />
          {hasGuide && (
            <AimGuide
              game={game}
              tank={me}
              angle={angle}
              power={power}
              direction={direction}
              ammo={ammo}
              item={item}
            />
          )}
          {moment.players.map(
            (tank) =>
              tank.x >= 0 && (
                <BattlefieldTank
                  key={tank.accountId}
                  scene={scene}
                  bands={bands}
                  tank={tank}
                  aim={{ angle, direction }}
                  nameRow={nameRows.get(tank.accountId) ?? 0}
                />
              ),
          )}
          <Shells scene={scene} />
          <Impacts scene={scene} />
        </g>
        {gdd.fogUntil > game.round && <Fog clock={scene.isMotionReduced ? 0 : clock} view={view} />}
        {isSnowing && <Snow clock={clock} view={view} />}
      </svg>
      <p className="tank-map-caption">
        {mapName} · {teams ? t("팀전") : t("개인전")} · TURN {isReplaying ? scene.round : game.round}
        {gdd.version < 5 && "/30"}
      </p>
      <Minimap
        scene={scene}
        ground={outline.fill}
        camera={camera}
        view={view}
        sight={sight.x}
        onLook={(x) => setLook({ situation, x })}
      />
    </div>
  );
}

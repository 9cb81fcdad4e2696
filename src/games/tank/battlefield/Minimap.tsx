/*
 * Draws the field at a small scale with the living tanks and a frame around what the board shows.
 * Presses and arrow keys both end in look, which keeps the target on the field and hands it to
 * onLook. The component holds no position itself: the frame moves only when the caller passes a
 * new camera.
 */
import { type KeyboardEvent, type PointerEvent, useRef } from "react";
import type { TankPoint } from "../../../contracts/tank-battle";
import { useTranslate } from "../../../language/useTranslate";
import { tankBattleConstants } from "../engine/constants";
import type { ViewSize } from "./camera";
import { mapPalettes } from "./palettes";
import type { Scene } from "./scene";
import { toDrawing } from "./to-drawing";

const { height } = tankBattleConstants.world;
/**
 * Field units that one arrow key moves the sight.
 */
const step = 200;

interface MinimapProps {
  scene: Scene;
  /** The outline of the ground. */
  ground: string;
  /** What the board shows: the field's point in its top left corner, and how much from there. */
  camera: TankPoint;
  view: ViewSize;
  /** What it looks at. */
  sight: number;
  onLook: (x: number) => void;
}

/** The whole field in little; who presses on it looks there. */
export function Minimap({ scene, ground, camera, view, sight, onLook }: MinimapProps) {
  const t = useTranslate();
  const { gdd } = scene.game;
  const width = gdd.bands.length;
  // With the sight at 100, the left arrow asks for -100 and gets 0. The slider announces the same
  // range, 0 to width.
  const look = (x: number) => onLook(Math.min(width, Math.max(0, x)));

  const drawing = useRef<SVGSVGElement>(null);
  const handlePress = (event: PointerEvent) => {
    // The ref is null until the drawing is mounted.
    const point = drawing.current && toDrawing(drawing.current, event);
    // Tests the point and not its x, since x may rightly be 0.
    if (point) look(point.x);
  };
  const handleKey = (event: KeyboardEvent) => {
    const direction = { ArrowLeft: -1, ArrowRight: 1 }[event.key];
    // Other keys pass through untouched, so Tab still leaves the slider.
    if (direction === undefined) return;
    // These keys would move the tank, too.
    event.preventDefault();
    // Keeps the key from handlers on the elements above.
    event.stopPropagation();
    look(sight + direction * step);
  };

  return (
    <div
      className="tank-gdd-minimap"
      role="slider"
      tabIndex={0}
      aria-label={t("전체 전장 보기")}
      aria-valuemin={0}
      aria-valuemax={width}
      aria-valuenow={Math.round(sight)}
      onPointerDown={handlePress}
      onKeyDown={handleKey}
    >
      <svg ref={drawing} viewBox={`0 0 ${width} ${height}`} aria-hidden="true">
        <rect width={width} height={height} fill="#131c2e" />
        <path d={ground} fill={mapPalettes[gdd.options.map][4]} />
        {scene.moment.players.map(
          ({ accountId, x, y, hp }) =>
            hp > 0 &&
            x >= 0 && (
              <circle
                key={accountId}
                cx={x}
                cy={y}
                r="30"
                fill={accountId === scene.accountId ? "#fff599" : "#8bddec"}
              />
            ),
        )}
        <rect
          x={camera.x}
          y={Math.max(0, camera.y)}
          {...view}
          fill="none"
          stroke="#ffffff"
          strokeWidth="10"
        />
      </svg>
    </div>
  );
}

/*
 * Draws the tour's picture for one frame from the frame's number alone, keeping no state, so the
 * player can jump to any frame in any order. The number yields the scene and the place within it,
 * which set the note's fading and shift; the progress bar counts over the whole tour.
 */
import "./TourScene.css";
import { interpolateKeyframes } from "../../tour/interpolate-keyframes";
import { pictureOf } from "../topics";
import { findScene, framesPerScene, scenes } from "./scenes";

/** One frame of the tour through the client. */
export function TourScene({ frame }: { frame: number }) {
  const { scene, index, local } = findScene(frame);
  // Also lifts the note into place: it starts 35 pixels low and arrives at frame 18.
  const appearing = interpolateKeyframes(local, [0, 18], [0, 1]);
  // Multiplied with the value above to give the opacity.
  const disappearing = interpolateKeyframes(local, [145, 175], [1, 0]);
  return (
    <div className="tour-scene">
      <p className="tour-scene-title">
        {index + 1}. {scene.title}
      </p>
      <p className="tour-scene-count">
        빠른 시작 {index + 1} / {scenes.length}
      </p>
      <div className="tour-scene-shell">
        <img src={pictureOf(scene.screen)} alt={`${scene.title} 실제 Pellora 화면`} />
      </div>
      <div
        className="tour-scene-note"
        style={{
          left: scene.left,
          top: scene.top,
          opacity: appearing * disappearing,
          translate: `0 ${(1 - appearing) * 35}px`,
        }}
      >
        <strong>{scene.title}</strong>
        <p>{scene.caption}</p>
      </div>
      <div className="tour-scene-progress">
        <div style={{ width: `${((frame + 1) / (scenes.length * framesPerScene)) * 100}%` }} />
      </div>
    </div>
  );
}

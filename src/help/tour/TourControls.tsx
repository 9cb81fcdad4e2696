/*
 * Shows the clock's position and lets the reader change it, with buttons for playing and
 * fullscreen and a slider over the frames. It holds no state of its own: each action goes to the
 * clock or the browser, and the clock's store brings the new frame and playing state back.
 */
import type { RefObject } from "react";
import { useStore } from "zustand";
import type { Language } from "../../lib/locale";
import { IconDrawing } from "../../ui/Icon";
import type { TourClock } from "./tour-clock";

const bars = { path: "M8.5 5v14M15.5 5v14" };
const triangle = { path: "M8 5v14l11-7Z" };
const corners = { path: "M4 9V4h5M15 4h5v5M20 15v5h-5M9 20H4v-5" };

interface TourControlsProps {
  clock: TourClock;
  /** What fills the screen on request. */
  box: RefObject<HTMLElement | null>;
  durationInFrames: number;
  fps: number;
  language: Language;
}

/** The player's own row of controls. It brings its English along: the manual's pages have no dictionary. */
export function TourControls({ clock, box, durationInFrames, fps, language }: TourControlsProps) {
  const frame = useStore(clock.state, (state) => state.frame);
  const isPlaying = useStore(clock.state, (state) => state.isPlaying);
  // Any language other than Korean gets the English words.
  const say = (korean: string, english: string) => (language === "ko" ? korean : english);
  // Serves as the slider's spoken value too, which would otherwise be a bare frame number. The
  // slider ends at the last frame, so with 1800 frames at 30 per second it reads 0:59 / 1:00
  // there.
  const time = `${formatTime(frame, fps)} / ${formatTime(durationInFrames, fps)}`;
  return (
    <div className="screen-tour-controls">
      <button
        type="button"
        aria-label={isPlaying ? say("일시정지", "Pause") : say("재생", "Play")}
        onClick={() => (isPlaying ? clock.pause() : clock.play())}
      >
        <IconDrawing glyph={isPlaying ? bars : triangle} filled />
      </button>
      <input
        type="range"
        min={0}
        max={durationInFrames - 1}
        value={frame}
        aria-label={say("시연 진행 위치", "Tour position")}
        aria-valuetext={time}
        onChange={(event) => clock.seekTo(event.currentTarget.valueAsNumber)}
      />
      <span>{time}</span>
      {document.fullscreenEnabled && (
        <button
          type="button"
          aria-label={say("전체 화면 전환", "Toggle fullscreen")}
          onClick={() => void toggleFullscreen(box.current)}
        >
          <IconDrawing glyph={corners} />
        </button>
      )}
    </div>
  );
}

function formatTime(frames: number, fps: number): string {
  // Rounds down to whole seconds: frame 1465 at 30 per second is 48.8 seconds and shows as 0:48.
  const seconds = Math.floor(frames / fps);
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, "0")}`;
}

async function toggleFullscreen(box: HTMLElement | null): Promise<void> {
  // Both requests are awaited inside the try, so that a refusal ends in the catch and not as an
  // unhandled rejection.
  try {
    if (document.fullscreenElement) await document.exitFullscreen();
    else await box?.requestFullscreen();
  } catch {
    // The browser has its reasons, and the tour plays on in its place.
  }
}

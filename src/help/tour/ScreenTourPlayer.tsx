/*
 * Plays a composition by showing it at the frame that a TourClock currently holds. The clock is
 * the one source of the position: the controls, the handle given to the parent and the effects
 * here all act on it, and its store makes the player render again. The composition is laid out at
 * its full size and scaled to fit the measured box.
 */
import {
  type ComponentType,
  type Ref,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from "react";
import { useStore } from "zustand";
import type { Language } from "../../lib/locale";
import { isMotionReduced } from "../../ui/appearance";
import { TourControls } from "./TourControls";
import { TourClock } from "./tour-clock";
import { tourStylesUrl } from "./tour-styles";

export interface TourHandle {
  seekTo(frame: number): void;
  play(): void;
}

interface ScreenTourPlayerProps {
  /** Draws one frame, at the composition's own size and from the frame's number alone. */
  component: ComponentType<{ frame: number }>;
  durationInFrames: number;
  compositionWidth: number;
  compositionHeight: number;
  fps: number;
  initialFrame?: number;
  /** Starts by itself, unless the reader wants things to stand still. */
  autoPlay?: boolean;
  loop?: boolean;
  className?: string;
  onFrame?: (frame: number) => void;
  language?: Language;
  ref?: Ref<TourHandle>;
}

/** Plays a film that is drawn frame by frame, in a box of any size. */
export function ScreenTourPlayer({
  component: Composition,
  durationInFrames,
  compositionWidth,
  compositionHeight,
  fps,
  initialFrame = 0,
  autoPlay = false,
  loop = false,
  className = "",
  onFrame,
  language = "ko",
  ref,
}: ScreenTourPlayerProps) {
  const box = useRef<HTMLDivElement>(null);
  // Made once for each mounted player, so a later change of initialFrame does not move it.
  const [clock] = useState(() => new TourClock(initialFrame));
  const [playsAtOnce] = useState(() => autoPlay && !isMotionReduced());
  const [size, setSize] = useState({ width: 0, height: 0 });
  const frame = useStore(clock.state, (state) => state.frame);
  // A new size of the box alone does not draw the composition again.
  const picture = useMemo(() => <Composition frame={frame} />, [Composition, frame]);

  useImperativeHandle(ref, () => ({ seekTo: (target) => clock.seekTo(target), play: () => clock.play() }), [
    clock,
  ]);
  // Layout effects run before the effect below that may start playing, so the clock has its timing
  // by then.
  useLayoutEffect(
    () => clock.setTiming({ durationInFrames, fps, loop }),
    [clock, durationInFrames, fps, loop],
  );
  useLayoutEffect(() => {
    const element = box.current;
    if (!element) return;
    // To fractions of a pixel, or the box would show as a hairline beside the picture.
    const sizes = new ResizeObserver(([entry]) => entry && setSize(entry.contentRect));
    sizes.observe(element);
    return () => sizes.disconnect();
  }, []);
  // Playing stops when the page is hidden and does not resume here when it returns. The cleanup
  // pauses too, so that the clock does not run on after the player is gone.
  useEffect(() => {
    const pauseUnseen = () => document.hidden && clock.pause();
    document.addEventListener("visibilitychange", pauseUnseen);
    if (playsAtOnce) clock.play();
    return () => {
      document.removeEventListener("visibilitychange", pauseUnseen);
      clock.pause();
    };
  }, [clock, playsAtOnce]);
  // Reports the first frame as well, and the same frame again if the callback changes identity.
  useEffect(() => onFrame?.(frame), [onFrame, frame]);

  // The smaller ratio fits the whole picture in. A box of 960 by 600 for 1920 by 1080 gives 0.5, a
  // picture 540 high and 30 pixels free above and below. Until the first measurement the scale is
  // 0.
  const scale = Math.min(size.width / compositionWidth, size.height / compositionHeight);
  return (
    <div
      ref={box}
      className={className ? `screen-tour ${className}` : "screen-tour"}
      style={{ aspectRatio: `${compositionWidth} / ${compositionHeight}` }}
    >
      <link rel="stylesheet" href={tourStylesUrl} precedence="default" />
      <div
        className="screen-tour-canvas"
        inert
        style={{
          width: compositionWidth,
          height: compositionHeight,
          left: (size.width - compositionWidth * scale) / 2,
          top: (size.height - compositionHeight * scale) / 2,
          scale,
        }}
      >
        {picture}
      </div>
      <TourControls clock={clock} box={box} {...{ durationInFrames, fps, language }} />
    </div>
  );
}

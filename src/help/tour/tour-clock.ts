import { createStore } from "zustand/vanilla";

interface TourTiming {
  readonly durationInFrames: number;
  readonly fps: number;
  readonly loop: boolean;
}

/** Tells which frame of a tour shows. The time that has passed decides, so that a slow page skips frames. */
export class TourClock {
  readonly state;
  #timing: TourTiming = { durationInFrames: 1, fps: 1, loop: false };
  /** A frame and the moment when it showed: those after it follow from the time since. */
  #anchor = { frame: 0, shownAt: 0 };
  #request = 0;

  constructor(initialFrame: number) {
    this.state = createStore(() => ({ frame: initialFrame, isPlaying: false }));
  }

  setTiming(timing: TourTiming): void {
    this.#timing = timing;
    this.seekTo(this.state.getState().frame);
  }

  /** Shows a frame, or the nearest that there is. What plays goes on from there. */
  seekTo(frame: number): void {
    const nearest = Math.min(this.#lastFrame, Math.max(0, Math.round(frame)));
    this.#anchor = { frame: nearest, shownAt: performance.now() };
    this.state.setState({ frame: nearest });
  }

  /** Plays on from the frame that shows, after the last one from the start. */
  play(): void {
    const { frame, isPlaying } = this.state.getState();
    if (frame >= this.#lastFrame) this.seekTo(0);
    if (isPlaying) return;
    this.seekTo(this.state.getState().frame);
    this.state.setState({ isPlaying: true });
    this.#request = requestAnimationFrame(this.#tick);
  }

  pause(): void {
    cancelAnimationFrame(this.#request);
    this.state.setState({ isPlaying: false });
  }

  get #lastFrame(): number {
    return this.#timing.durationInFrames - 1;
  }

  #tick = (now: number): void => {
    const { durationInFrames, fps, loop } = this.#timing;
    // A display's frame began before what was pressed during it.
    const passed = Math.max(0, now - this.#anchor.shownAt);
    const frame = this.#anchor.frame + Math.floor((passed * fps) / 1000);
    if (frame >= durationInFrames && !loop) {
      this.state.setState({ frame: this.#lastFrame });
      this.pause();
      return;
    }
    this.state.setState({ frame: frame % durationInFrames });
    this.#request = requestAnimationFrame(this.#tick);
  };
}

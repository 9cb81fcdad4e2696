/*
 * Plays the battle's music and effects through one Web Audio graph. Starting builds or wakes the
 * graph, then a timer books steps of the loop shortly before they are due, by the audio clock
 * rather than by the timer's. Music passes through a gain of its own into the master gain while
 * effects enter the master directly, so a loud effect can lower the music without lowering itself.
 * Sources that have not ended are kept in a set, so that pausing can also stop what is booked
 * ahead. Closing is final; pausing keeps the graph and the place in the loop.
 */
import type { TankId } from "../../../contracts/tank-battle";
import { loudEffects, playEffect, type SoundEffect } from "./effects";
import type { Instruments, Noise, Tone } from "./instruments";
import { loopLength, playStep, stepLength } from "./loop";

/** What cannot be told from silence; a gain cannot glide to zero. */
const silence = 0.0001;
const musicGain = 0.65;
const duckedGain = 0.16;
const scheduleEveryMs = 100;
/** How far ahead the loop is booked, in seconds: a late timer must not be heard. */
const scheduleAhead = 0.3;

interface Output {
  context: AudioContext;
  master: GainNode;
  music: GainNode;
}

/** All that is heard of a battle, made in the browser. Whatever the browser refuses stays silent. */
export class TankSound {
  #output: Output | undefined;
  #noise: AudioBuffer | undefined;
  readonly #sources = new Set<AudioScheduledSourceNode>();
  #timer: ReturnType<typeof setInterval> | undefined;
  #step = 0;
  /**
   * The time on the audio clock at which `#step` is due; the two advance together.
   */
  #next = 0;
  #isPlaying = false;
  #isClosed = false;
  #volume = 0.35;

  /** Begins or goes on; browsers allow it only once the person has touched the page. */
  async start(): Promise<void> {
    if (this.#isClosed) return;
    this.#isPlaying = true;
    try {
      this.#output ??= this.#connect();
      const { context } = this.#output;
      if (context.state === "suspended") await context.resume();
      // While `resume` was awaited, a pause or close may have come, or a second start may have set
      // the timer. Without this check two timers could run, and `pause` would clear just the later
      // one.
      if (this.#isClosed || !this.#isPlaying || this.#timer !== undefined) return;
      this.#next = context.currentTime + 0.04;
      this.#schedule();
      this.#timer = setInterval(() => this.#schedule(), scheduleEveryMs);
    } catch {
      // Effects and booking check this flag, so they do nothing after a refusal; a later start
      // tries again.
      this.#isPlaying = false;
    }
  }

  setVolume(volume: number): void {
    this.#volume = Math.min(1, Math.max(0, volume));
    // Before the first start there is no graph; the stored volume then becomes the master's
    // initial gain in `#connect`.
    if (!this.#output) return;
    const { context, master } = this.#output;
    master.gain.setTargetAtTime(this.#volume, context.currentTime, 0.03);
  }

  effect(effect: SoundEffect, tank: TankId = "scout", strength = 1): void {
    if (!this.#output || !this.#isPlaying) return;
    const { context, master, music } = this.#output;
    const at = context.currentTime;
    if (loudEffects.includes(effect)) {
      // Drops the return that an earlier effect has booked, which would otherwise raise the music
      // in the middle of this one. The music then sinks towards 0.16 and, from 0.22 seconds on,
      // climbs back towards 0.65.
      music.gain.cancelScheduledValues(at);
      music.gain.setTargetAtTime(duckedGain, at, 0.012);
      music.gain.setTargetAtTime(musicGain, at + 0.22, 0.12);
    }
    playEffect(this.#instrumentsInto(context, master, true), effect, at, tank, strength);
  }

  pause(): void {
    this.#isPlaying = false;
    clearInterval(this.#timer);
    this.#timer = undefined;
    // Clearing the timer stops new bookings, but steps already booked up to 0.3 seconds ahead
    // would still sound, at the latest when the context resumes.
    for (const source of this.#sources) {
      try {
        source.stop();
      } catch {
        // It has ended by itself.
      }
    }
    this.#sources.clear();
    const context = this.#output?.context;
    if (context?.state === "running") context.suspend().catch(() => {});
  }

  close(): void {
    this.pause();
    this.#isClosed = true;
    const context = this.#output?.context;
    if (context && context.state !== "closed") context.close().catch(() => {});
  }

  #connect(): Output {
    const context = new AudioContext();
    const master = new GainNode(context, { gain: this.#volume });
    const music = new GainNode(context, { gain: musicGain });
    const compressor = new DynamicsCompressorNode(context, {
      threshold: -10,
      knee: 6,
      ratio: 12,
      attack: 0.003,
      release: 0.18,
    });
    music.connect(master).connect(compressor).connect(context.destination);
    return { context, master, music };
  }

  #schedule(): void {
    if (!this.#output || !this.#isPlaying) return;
    const { context, music } = this.#output;
    const instruments = this.#instrumentsInto(context, music, false);
    // What a sleeping timer has missed is not made up for.
    if (this.#next < context.currentTime - 0.1) this.#next = context.currentTime + 0.02;
    // Books whatever falls within the window. From a clock at 0 the first step is due at 0.04, so
    // the steps at 0.040, 0.154 and 0.267 are booked and the one at 0.381 waits for a later tick.
    while (this.#next < context.currentTime + scheduleAhead) {
      playStep(instruments, this.#step, this.#next);
      this.#step = (this.#step + 1) % loopLength;
      this.#next += stepLength;
    }
  }

  #instrumentsInto(context: AudioContext, target: AudioNode, isEffect: boolean): Instruments {
    return {
      tone: (tone) => this.#playTone(context, target, tone),
      noise: (noise) => this.#playNoise(context, target, noise, isEffect),
    };
  }

  #playTone(
    context: AudioContext,
    target: AudioNode,
    { frequency, at, length, peak, wave = "triangle", glideTo }: Tone,
  ): void {
    const oscillator = new OscillatorNode(context, { type: wave, frequency });
    if (glideTo !== undefined) {
      // A ramp runs from the event before it, so the start of the glide has to be pinned to `at`.
      oscillator.frequency.setValueAtTime(frequency, at);
      oscillator.frequency.exponentialRampToValueAtTime(glideTo, at + length);
    }
    const gain = new GainNode(context, { gain: silence });
    gain.gain.setValueAtTime(silence, at);
    // Swells for 12 milliseconds, then fades until `at + length`, so a length must exceed 0.012.
    // Both ramps start from a value above zero, as an exponential ramp needs.
    gain.gain.exponentialRampToValueAtTime(peak, at + 0.012);
    gain.gain.exponentialRampToValueAtTime(silence, at + length);
    this.#play(oscillator, [gain, target], at, at + length + 0.02);
  }

  #playNoise(
    context: AudioContext,
    target: AudioNode,
    { at, length, peak, cutoff, filter = "lowpass" }: Noise,
    isEffect: boolean,
  ): void {
    this.#noise ??= createNoise(context);
    const source = new AudioBufferSourceNode(context, { buffer: this.#noise });
    const biquad = new BiquadFilterNode(context, { type: filter, frequency: cutoff });
    biquad.frequency.setValueAtTime(cutoff, at);
    // An effect grows duller as it fades; the hiss of the music keeps its cutoff.
    if (isEffect) biquad.frequency.exponentialRampToValueAtTime(90, at + length);
    const gain = new GainNode(context, { gain: peak });
    gain.gain.setValueAtTime(peak, at);
    gain.gain.exponentialRampToValueAtTime(silence, at + length);
    this.#play(source, [biquad, gain, target], at, at + length);
  }

  #play(source: AudioScheduledSourceNode, way: readonly AudioNode[], startAt: number, stopAt: number): void {
    const nodes = [source, ...way];
    // Leaving out the first node shifts the indices by one, so `nodes[index]` is the node before
    // `node`.
    nodes.slice(1).forEach((node, index) => {
      nodes[index]?.connect(node);
    });
    this.#sources.add(source);
    // Releases the nodes made for this sound. The last one is the shared music or master gain and
    // must stay connected.
    source.onended = () => {
      this.#sources.delete(source);
      for (const node of nodes.slice(0, -1)) node.disconnect();
    };
    source.start(startAt);
    source.stop(stopAt);
  }
}

/** One second of it, for all that hisses. */
function createNoise(context: AudioContext): AudioBuffer {
  const { sampleRate } = context;
  const buffer = new AudioBuffer({ length: sampleRate, sampleRate });
  const samples = buffer.getChannelData(0);
  for (let index = 0; index < samples.length; index++) samples[index] = Math.random() * 2 - 1;
  return buffer;
}

/*
 * Composes the background music one sixteenth at a time. Everything that sounds is worked out from
 * the position in the loop alone, so no state is kept between steps and the caller may go on from
 * any position. The position gives the bar and the step within it; the bar selects the section and
 * one of eight chords, and these decide which instruments join in.
 */
import { frequencyOf, type Instruments, type Tone } from "./instruments";
import { melody } from "./melody";

/** A sixteenth note at 132 beats a minute, in seconds. */
export const stepLength = 60 / 132 / 4;
const barLength = 16;
/**
 * 1024 steps, or about 116 seconds.
 */
export const loopLength = 64 * barLength;

const roots = [45, 41, 48, 43, 45, 41, 38, 40];
const minorBars = [0, 4, 6];
const bassSteps = [0, 3, 6, 8, 10, 14];

type Section = "intro" | "main" | "breakdown";

function sectionOf(bar: number): Section {
  if (bar < 8) return "intro";
  return bar >= 24 && bar < 32 ? "breakdown" : "main";
}

/** Plays one sixteenth of the music that runs behind a battle. */
export function playStep({ tone, noise }: Instruments, position: number, at: number): void {
  const bar = Math.floor(position / barLength);
  const step = position % barLength;
  const cycle = bar % roots.length;
  const root = roots[cycle] ?? 0;
  // Semitones above the root: a minor third in the bars listed in `minorBars`, otherwise a major
  // one, and a fifth.
  const chord = [0, minorBars.includes(cycle) ? 3 : 4, 7];
  const section = sectionOf(bar);
  const isMain = section === "main";
  const isEven = step % 2 === 0;
  const playNote = (note: number, sound: Omit<Tone, "frequency" | "at">) =>
    tone({ frequency: frequencyOf(note), at, ...sound });

  if (step === 0) {
    for (const interval of chord) {
      playNote(root + 12 + interval, { length: 14 * stepLength, peak: 0.045 });
    }
  }
  if (isEven) {
    const interval = chord[(step / 2) % 3] ?? 0;
    playNote(root + 24 + interval, { length: 0.16, peak: isMain ? 0.025 : 0.055, wave: "sine" });
  }
  // The melody is indexed by eighths. An odd step gives a fractional index, finds nothing and so
  // counts as -1, a rest.
  const lead = melody[bar >= 32 && bar < 48 ? 1 : 0][cycle]?.[step / 2] ?? -1;
  if (isMain && lead !== -1) {
    playNote(lead, { length: step === 14 ? 0.32 : 0.23, peak: 0.105 });
    playNote(lead + 12, { length: 0.19, peak: 0.018, wave: "sine" });
  }
  if (section === "breakdown" ? step % 8 === 0 : bassSteps.includes(step)) {
    // The bass rises a fifth at step 10 and an octave at step 14; elsewhere it stays on the root.
    const interval = { 10: 7, 14: 12 }[step] ?? 0;
    playNote(root + interval, { length: 0.24, peak: 0.18 });
  }

  const hasKick = step === 0 || step === 8 || (isMain && step === 10);
  // The kick is silent for the first half of the breakdown and returns in bar 28.
  if (hasKick && !(bar >= 24 && bar < 28)) {
    tone({ frequency: 135, glideTo: 38, at, length: 0.19, peak: 0.36, wave: "sine" });
  }
  if ((step === 4 || step === 12) && (isMain || (bar >= 4 && bar < 8))) {
    noise({ at, length: 0.13, peak: 0.16, cutoff: 1800, filter: "bandpass" });
    tone({ frequency: 185, glideTo: 110, at, length: 0.09, peak: 0.08 });
  }
  if (isEven && section !== "breakdown") {
    const peak = step % 4 === 0 ? 0.065 : 0.045;
    noise({ at, length: step === 14 ? 0.12 : 0.035, peak, cutoff: 6500, filter: "highpass" });
  }
  if (isMain && cycle === 7 && step >= 12) {
    // A roll that leads into the next eight bars, its peaks rising through 0.08, 0.10, 0.12 and
    // 0.14.
    noise({ at, length: 0.075, peak: 0.08 + (step - 12) * 0.02, cutoff: 1800, filter: "bandpass" });
  }
  // Marks the start of each eight bars except the very first, so it is not heard when the loop
  // begins again.
  if (step === 0 && bar > 0 && cycle === 0) {
    noise({ at, length: 0.65, peak: 0.1, cutoff: 4800, filter: "highpass" });
  }
}

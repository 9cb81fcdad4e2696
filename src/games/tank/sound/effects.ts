/*
 * Composes the sound effects from tones and bursts of noise, without touching the audio graph
 * itself. The caller passes in the instruments and the start time, and the parts of an effect are
 * placed relative to that time, so they are booked together and not one after another. Driving and
 * firing vary with the tank, impacts with their strength, and the jingles are played from a table.
 */
import type { TankId } from "../../../contracts/tank-battle";
import type { Instruments } from "./instruments";

export type SoundEffect = "move" | "fire" | "impact" | "hit" | "teleport" | "turn" | "win" | "lose";

/** What drowns the music for a moment. */
export const loudEffects: readonly SoundEffect[] = ["fire", "hit", "impact"];

/**
 * Where the falling tone of a shot begins, in hertz. The type demands an entry for each `TankId`,
 * so a new tank does not compile without one.
 */
const firePitches: Readonly<Record<TankId, number>> = {
  scout: 220,
  bulwark: 130,
  mortar: 105,
  sniper: 620,
  digger: 155,
  twin: 330,
  cannon: 110,
  missile: 190,
  laser: 600,
  ion: 720,
  poseidon: 280,
  secwind: 500,
  super: 150,
};

/** The notes of a jingle in hertz, one after the other. */
const jingles = {
  turn: { notes: [523.25, 783.99], every: 0.12, length: 0.18, peak: 0.22 },
  win: { notes: [523.25, 659.25, 783.99, 1046.5], every: 0.14, length: 0.32, peak: 0.24 },
  lose: { notes: [392, 329.63, 261.63, 196], every: 0.18, length: 0.4, peak: 0.22 },
};

function playMove({ tone, noise }: Instruments, at: number, tank: TankId): void {
  // These two hum on smooth sine tones; the other tanks get a sawtooth growl, noise and three
  // short clatters.
  if (tank === "laser" || tank === "poseidon") {
    tone({ frequency: 150, glideTo: 190, at, length: 0.18, peak: 0.12, wave: "sine" });
    tone({ frequency: 310, glideTo: 260, at, length: 0.17, peak: 0.045, wave: "sine" });
    return;
  }
  tone({ frequency: 62, glideTo: 45, at, length: 0.18, peak: 0.12, wave: "sawtooth" });
  noise({ at, length: 0.16, peak: 0.13, cutoff: 720 });
  for (const delay of [0, 0.055, 0.11]) {
    tone({ frequency: 125, glideTo: 55, at: at + delay, length: 0.04, peak: 0.09 });
  }
}

function playFire({ tone, noise }: Instruments, at: number, tank: TankId): void {
  tone({ frequency: firePitches[tank], glideTo: 45, at, length: 0.18, peak: 0.4, wave: "sawtooth" });
  tone({ frequency: 140, glideTo: 35, at, length: 0.26, peak: 0.65, wave: "sine" });
  noise({ at, length: 0.12, peak: 0.7, cutoff: tank === "sniper" ? 5200 : 3600 });
  noise({ at: at + 0.05, length: 0.25, peak: 0.22, cutoff: 900 });
}

/**
 * `force` scales loudness, not pitch or length. A hit differs from a plain impact by a brighter
 * first burst and two falling high tones in place of a late burst of noise.
 */
function playImpact({ tone, noise }: Instruments, at: number, force: number, isHit: boolean): void {
  noise({ at, length: 0.12, peak: 0.65 * force, cutoff: isHit ? 5800 : 2600 });
  noise({ at: at + 0.035, length: 0.65, peak: 0.6 * force, cutoff: 1000 });
  tone({ frequency: 120, glideTo: 27, at, length: 0.5, peak: 0.65 * force, wave: "sine" });
  if (isHit) {
    tone({ frequency: 920, glideTo: 220, at, length: 0.14, peak: 0.2 * force });
    tone({ frequency: 1540, glideTo: 560, at: at + 0.012, length: 0.18, peak: 0.09 * force, wave: "sine" });
  } else noise({ at: at + 0.12, length: 0.3, peak: 0.2 * force, cutoff: 2300 });
}

export function playEffect(
  instruments: Instruments,
  effect: SoundEffect,
  at: number,
  tank: TankId,
  strength: number,
): void {
  switch (effect) {
    case "move":
      playMove(instruments, at, tank);
      break;
    case "fire":
      playFire(instruments, at, tank);
      break;
    case "impact":
    case "hit":
      // Keeps weak impacts audible and strong ones bounded: a strength of 3 counts as 1.8, so the
      // first burst peaks at 0.65 * 1.8 = 1.17.
      playImpact(instruments, at, Math.min(1.8, Math.max(0.6, strength)), effect === "hit");
      break;
    case "teleport":
      instruments.tone({ frequency: 190, glideTo: 1100, at, length: 0.5, peak: 0.35, wave: "sine" });
      break;
    // Just "turn", "win" and "lose" get here, the keys of `jingles`. A new effect needs a case
    // above or an entry there.
    default: {
      const { notes, every, ...sound } = jingles[effect];
      // Notes overlap where `length` exceeds `every`: those of "win" start at 0, 0.14, 0.28 and
      // 0.42 seconds, and the last ends at 0.74.
      notes.forEach((frequency, index) => {
        instruments.tone({ frequency, at: at + index * every, ...sound });
      });
    }
  }
}

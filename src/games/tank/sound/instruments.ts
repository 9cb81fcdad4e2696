/** A tone that swells and fades; `peak` is its greatest gain. */
export interface Tone {
  frequency: number;
  at: number;
  length: number;
  peak: number;
  wave?: "triangle" | "sine" | "sawtooth";
  /** Where the pitch glides to. */
  glideTo?: number;
}

/** A burst of noise through a filter. */
export interface Noise {
  at: number;
  length: number;
  peak: number;
  cutoff: number;
  filter?: "lowpass" | "bandpass" | "highpass";
}

/** Where a sound goes: effects straight to the output, music through a volume of its own. */
export interface Instruments {
  tone(tone: Tone): void;
  noise(noise: Noise): void;
}

export function frequencyOf(note: number): number {
  return 440 * 2 ** ((note - 69) / 12);
}

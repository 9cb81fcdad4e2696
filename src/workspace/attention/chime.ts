const tones = [
  { frequency: 880, startAt: 0, duration: 1.5 },
  { frequency: 1318.5, startAt: 0.16, duration: 1.6 },
];
const peakGain = 0.18;
const silentGain = 0.0001;
const attackSeconds = 0.012;

let shared: AudioContext | undefined;

/** The page's one audio context. Browsers let it sound only once the person has pressed something. */
function getChimeAudioContext(): AudioContext | undefined {
  try {
    shared ??= new AudioContext();
    if (shared.state === "suspended") shared.resume().catch(() => {});
    return shared;
  } catch {
    return undefined;
  }
}

/** Sounds the two tones of a new message; a browser that can't stays silent. */
export function playNotificationChime(): void {
  const context = getChimeAudioContext();
  if (context === undefined) return;
  for (const { frequency, startAt, duration } of tones) {
    const start = context.currentTime + startAt;
    const end = start + duration;
    const gain = new GainNode(context, { gain: silentGain });
    gain.gain.setValueAtTime(silentGain, start);
    gain.gain.exponentialRampToValueAtTime(peakGain, start + attackSeconds);
    gain.gain.exponentialRampToValueAtTime(silentGain, end);
    gain.connect(context.destination);

    const oscillator = new OscillatorNode(context, { frequency, type: "sine" });
    oscillator.connect(gain);
    oscillator.start(start);
    oscillator.stop(end);
  }
}

/** Wakes the audio context at the first press, so that the first chime is heard. */
export function startChime(): () => void {
  const life = new AbortController();
  for (const type of ["pointerdown", "keydown"]) {
    addEventListener(type, getChimeAudioContext, { once: true, passive: true, signal: life.signal });
  }
  return () => life.abort();
}

const tones = [
  { frequency: 880, startAt: 0, duration: 1.5 },
  { frequency: 1318.5, startAt: 0.16, duration: 1.6 },
];
const peakGain = 0.18;
const silentGain = 0.0001;
const attackSeconds = 0.012;

const timeoutMs = 1000;
// Some browsers forget after a second that the person has pressed something.
const wakeDelayMs = 500;

let shared: AudioContext | undefined;

/** The page's one audio context. Browsers keep it waiting until the person has pressed something. */
async function wakeAudio(): Promise<AudioContext> {
  shared ??= new AudioContext();
  if (shared.state === "suspended") await shared.resume();
  return shared;
}

/** Sounds the two tones of a new message; a browser that can't stays silent. */
export function playNotificationChime(): void {
  const askedAt = performance.now();
  wakeAudio()
    .then((context) => {
      // The first press must not sound everything that has come since the page was opened.
      if (performance.now() - askedAt < timeoutMs) soundTones(context);
    })
    .catch(() => {
      // There are other signs of a new message.
    });
}

function soundTones(context: AudioContext): void {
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

/** Wakes the audio after the first press, so that the first chime is heard. */
export function startChime(): () => void {
  const life = new AbortController();
  let timer: ReturnType<typeof setTimeout>;
  const wakeAudioSoon = () => {
    clearTimeout(timer);
    // It can take a tenth of a second, in which the page would do nothing of what the press is for.
    timer = setTimeout(() => {
      wakeAudio().catch(() => {
        // A browser without sound
      });
    }, wakeDelayMs);
  };
  for (const type of ["pointerdown", "keydown"]) {
    addEventListener(type, wakeAudioSoon, { once: true, passive: true, signal: life.signal });
  }
  return () => {
    life.abort();
    clearTimeout(timer);
  };
}

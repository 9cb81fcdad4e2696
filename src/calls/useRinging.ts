import { useEffect } from "react";

const everyMs = 2000;
const latestMs = 1000;
const tone = { hertz: 440, volume: 0.08, seconds: 0.5 };

async function ring(context: AudioContext): Promise<void> {
  const askedAt = performance.now();
  await context.resume();
  // The first press on the page must not sound every ring that has waited for it.
  if (context.state !== "running" || performance.now() - askedAt > latestMs) return;
  const [oscillator, gain] = [context.createOscillator(), context.createGain()];
  const end = context.currentTime + tone.seconds;
  oscillator.frequency.value = tone.hertz;
  gain.gain.setValueAtTime(tone.volume, context.currentTime);
  gain.gain.exponentialRampToValueAtTime(0.001, end);
  oscillator.connect(gain).connect(context.destination);
  oscillator.start();
  oscillator.stop(end);
}

/** Rings for as long as somebody calls. A page that nobody has touched yet stays silent: browsers want it so. */
export function useRinging(rings: boolean): void {
  useEffect(() => {
    if (!rings) return;
    const context = new AudioContext();
    const play = () =>
      ring(context).catch(() => {
        // The window rings for the eye as well.
      });
    void play();
    const timer = setInterval(() => void play(), everyMs);
    return () => {
      clearInterval(timer);
      void context.close();
    };
  }, [rings]);
}

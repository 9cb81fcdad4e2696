/**
 * An oscillator runs through a gain into a media stream that an audio element plays, since it is
 * the element's output that is set to the chosen speaker.
 */
const frequency = 523;
const loudness = 0.08;
const seconds = 0.35;

/** Plays a short tone through a speaker; "default" is the system's own choice. */
export async function playTestTone(speakerId: string): Promise<void> {
  const audio = new Audio();
  if (speakerId !== "default" && "setSinkId" in audio) await audio.setSinkId(speakerId);

  const context = new AudioContext();
  const oscillator = context.createOscillator();
  const gain = context.createGain();
  const output = context.createMediaStreamDestination();
  oscillator.frequency.value = frequency;
  gain.gain.value = loudness;
  oscillator.connect(gain).connect(output);
  audio.srcObject = output.stream;
  // Comes about 0.35 seconds after the start; each call makes its own context, which would stay
  // open without this.
  oscillator.addEventListener("ended", () => {
    audio.pause();
    audio.srcObject = null;
    void context.close();
  });
  oscillator.start();
  oscillator.stop(context.currentTime + seconds);
  await audio.play();
}

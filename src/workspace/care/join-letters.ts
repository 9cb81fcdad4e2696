/** Hangul as single strokes of a syllable, and letters apart from their accents. */
const parts = /[\u1100-\u11ff]+|\p{L}\p{M}+/gu;

/**
 * The name of a file comes from a Mac in parts of letters. Nobody who types it would find it so, and it would seem longer than
 * it is: in what is pasted the parts become letters. Returns the way to stop.
 */
export function joinPastedLetters(): () => void {
  const join = (event: InputEvent) => {
    const { data, inputType } = event;
    if (inputType !== "insertFromPaste" || !data) return;
    const joined = data.replace(parts, (letter) => letter.normalize("NFC"));
    if (joined === data) return;
    event.preventDefault();
    document.execCommand("insertText", false, joined);
  };
  addEventListener("beforeinput", join);
  return () => removeEventListener("beforeinput", join);
}

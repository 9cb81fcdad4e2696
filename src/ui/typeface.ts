/** A text hardly ever needs a letter beyond these parts. */
const frequentParts = 20;

/**
 * Loads the most frequent parts of the typeface, which stand last in its stylesheet, before texts ask for them.
 * For each part that comes after its text, the browser lays out and paints the whole page again.
 */
export function loadTypeface(): void {
  for (const part of [...document.fonts].slice(-frequentParts)) {
    part.load().catch(() => {
      // Texts show in another typeface until then.
    });
  }
}

/** The newest emoji of each version that systems in use may lack. */
const samples = [
  { version: 16, emoji: "\u{1FAE9}" },
  { version: 15.1, emoji: "\u{1F426}\u200D\u{1F525}" },
  { version: 15, emoji: "\u{1FAE8}" },
  { version: 14, emoji: "\u{1FAE0}" },
  { version: 13, emoji: "\u{1F972}" },
];

/** The newest version of which this device has the pictures; of later ones people would see empty boxes. */
export function findNewestEmojiVersion(): number {
  const canvas = document.createElement("canvas").getContext("2d", { willReadFrequently: true });
  if (canvas === null) return Number.POSITIVE_INFINITY;
  canvas.font = `16px ${getComputedStyle(document.documentElement).getPropertyValue("--font-emoji")}`;
  // An unknown emoji comes as a box or in its parts, and either has another width.
  const measure = (text: string) => Math.round(canvas.measureText(text).width);
  const usual = measure("\u{1F600}");
  // Some fonts keep a place as wide as any for what they do not know, with nothing in it.
  const isDrawn = (text: string) => {
    canvas.clearRect(0, 0, 32, 32);
    canvas.fillText(text, 0, 24);
    return canvas.getImageData(0, 0, 32, 32).data.some((part) => part > 0);
  };
  return samples.find(({ emoji }) => measure(emoji) === usual && isDrawn(emoji))?.version ?? 12.1;
}

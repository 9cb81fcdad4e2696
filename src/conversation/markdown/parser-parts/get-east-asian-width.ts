const wide =
  /[\u1100-\u11ff\u2e80-\ua4cf\ua960-\ua97f\uac00-\ud7ff\uf900-\ufaff\ufe30-\ufe6f\uff01-\uffdc\u{1b000}-\u{1b2ff}\u{20000}-\u{3fffd}]/u;

/** Tells Korean, Chinese and Japanese from the rest, and from what only chooses the form of the character before. */
export function eastAsianWidthType(codePoint: number): "ambiguous" | "narrow" | "wide" {
  const character = String.fromCodePoint(codePoint);
  if (/\p{Variation_Selector}/u.test(character)) return "ambiguous";
  return wide.test(character) ? "wide" : "narrow";
}

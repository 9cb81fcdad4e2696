/** How texts call the product; a site may call it otherwise. */
export const defaultProductName = "Pellora";

/** Each particle after a vowel, and its other form. */
const particles: Readonly<Record<string, string>> = { 를: "을", 는: "은", 가: "이", 와: "과", 로: "으로" };

const named = new RegExp(`${defaultProductName}([${Object.keys(particles).join("")}](?![가-힣]))?`, "g");

/** The consonant that the name's last syllable ends with, as an index into Unicode's list; 0 for none. */
function getFinalConsonant(name: string): number {
  const last = name.trimEnd().slice(-1);
  if (/[가-힣]/.test(last)) return (last.charCodeAt(0) - 0xac00) % 28;
  // As the letters and digits are read in Korean.
  if (/[lr178]/i.test(last)) return ieul;
  return /[mn036]/i.test(last) ? nieun : 0;
}

const nieun = 4;
const ieul = 8;

/** Puts the site's name for the product into a text, with the particle that fits it. */
export function nameProduct(text: string, name: string): string {
  const final = getFinalConsonant(name);
  return text.replace(named, (_, particle?: string) => {
    if (particle === undefined) return name;
    const followsVowel = final === 0 || (particle === "로" && final === ieul);
    return `${name}${followsVowel ? particle : particles[particle]}`;
  });
}

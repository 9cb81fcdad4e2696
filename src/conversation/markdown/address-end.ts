const trailingPunctuation = new Set("?!.,:;*~'\"");
const eastAsianLetter = /[\p{sc=Hangul}\p{sc=Han}\p{sc=Hiragana}\p{sc=Katakana}]/u;
const particle =
  "(?:에|에서|에는|으?로|을|를|은|는|이|가|의|와|과|도|만|까지|부터|이랑|랑|하고|입니다|인데|이에요|예요|이고|이요|요)";
/**
 * What Korean writes right behind a name: "https://a.test/j/12로 오세요", "https://a.test/j에서도". Behind a slash most of it
 * may be the name of a page: "https://a.test/도로".
 */
const particles = new RegExp(`(?:(?<=[a-z\\d)])${particle}{1,2}|(?<=\\/)(?:에서?|으로|을|를|입니다))$`, "i");
/** Browsers copy the address of a site with a slash at its end: "https://a.test/는 안 열려요". */
const siteWithParticle = new RegExp(`^[^/]+/(?=${particle}$)`);

/**
 * Where a web address that began before `start` ends. The punctuation of the sentence around it, brackets and
 * Markdown don't belong to it, also where Korean goes on right behind them: "**https://a.test**를".
 * The names of videos and documents may end in an underscore; it is Markdown only where one stands before them too.
 */
export function findAddressEnd(text: string, start: number, ownsUnderscore: boolean): number {
  const signs = /[\s<`[\]()|*~'"]/g;
  signs.lastIndex = start;
  let end = text.length;
  let openBrackets = 0;
  let surplusParentheses = 0;
  for (let found = signs.exec(text); found; found = signs.exec(text)) {
    const { index, 0: sign } = found;
    const next = text.charAt(index + 1);
    if (sign === "[") openBrackets++;
    else if (sign === "]") openBrackets--;
    else if (sign === "(") surplusParentheses--;
    else if (sign === ")") surplusParentheses++;

    // Two bars end a hidden passage.
    if (/[\s<`]/.test(sign) || openBrackets < 0 || (sign === "|" && next === "|")) {
      end = index;
      break;
    }
    const isClosing =
      /[*'"]/.test(sign) ||
      (sign === ")" && surplusParentheses > 0) ||
      (sign === "~" && text.charAt(index - 1) === "~");
    if (isClosing && eastAsianLetter.test(next)) {
      end = index + 1;
      break;
    }
  }

  for (; end > start; end--) {
    const last = text.charAt(end - 1);
    if (last === ")" && surplusParentheses > 0) surplusParentheses--;
    else if (last === "_" ? ownsUnderscore : !trailingPunctuation.has(last)) break;
  }
  const site = siteWithParticle.exec(text.slice(start, end))?.[0];
  if (site !== undefined) return start + site.length;
  return end - (particles.exec(text.slice(Math.max(start, end - 5), end))?.[0].length ?? 0);
}

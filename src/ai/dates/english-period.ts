const monthNames = [
  "january",
  "february",
  "march",
  "april",
  "may",
  "june",
  "july",
  "august",
  "september",
  "october",
  "november",
  "december",
];

const monthPattern = new RegExp(
  `\\b(in |of |for |since |during |from )?(${monthNames.join("|")})(?:,? (\\d{4}))?\\b`,
  "gi",
);

/** These are other words, too, unless something around them tells of a month. */
const ambiguous = new Set(["march", "may"]);

const phrases: readonly (readonly [RegExp, string])[] = [
  [/\byesterday\b/gi, "어제"],
  [/\btoday\b/gi, "오늘"],
  [/\blast month\b/gi, "지난달"],
  [/\bthis month\b/gi, "이번달"],
  [/\b(?:last|past) (\d{1,3}) days?\b/gi, "최근$1일"],
  [/\bthis week\b/gi, "이번주"],
  [/\blast week\b/gi, "지난주"],
];

/** A question with the times that it speaks of in Korean, where it is in English: they are understood in that language. */
export function spellTimesInKorean(question: string): string {
  if (/\p{sc=Hangul}/u.test(question)) return question;
  const withMonths = question.replace(monthPattern, (written, before = "", name = "", year = "") => {
    const month = monthNames.indexOf(name.toLowerCase()) + 1;
    if (ambiguous.has(name.toLowerCase()) && !before && !year) return written;
    return `${before}${year && `${year}년`}${month}월`;
  });
  return phrases.reduce((text, [pattern, korean]) => text.replace(pattern, korean), withMonths);
}

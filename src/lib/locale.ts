/** The languages of the interface; every text is written in Korean first. */
export type Language = "ko" | "en";

export type Locale = "ko-KR" | "en-US";

/** The locale for dates, numbers and letter case in a language. */
export function localeOf(language: Language): Locale {
  return language === "en" ? "en-US" : "ko-KR";
}

import "pretendard/dist/web/variable/pretendardvariable-dynamic-subset.css?common";

/** Fetches the faces of the characters that most pages do without. Until then the system's font shows them. */
export function loadRareCharacters(): Promise<unknown> {
  return import("pretendard/dist/web/variable/pretendardvariable-dynamic-subset.css?rare");
}

/** As many words of a name as fit where there is little room; what stands in brackets is no part of it. */
export function shortenName(displayName: string, length: number): string {
  const [name = ""] = displayName.split("(");
  const letters = [...name.trim()];
  const start = letters.slice(0, length).join("");
  const endsWithinWord = letters.length > length && letters[length] !== " ";
  return endsWithinWord ? start.replace(/ \S*$/, "") : start;
}

export function getInitial(displayName: string): string {
  return [...displayName][0] ?? "";
}

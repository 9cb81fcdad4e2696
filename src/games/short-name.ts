/** As much of a name as fits where there is little room; what stands in brackets is no part of it. */
export function shortenName(displayName: string, length: number): string {
  const [name = ""] = displayName.split("(");
  return [...name.trim()].slice(0, length).join("");
}

export function getInitial(displayName: string): string {
  return [...displayName][0] ?? "";
}

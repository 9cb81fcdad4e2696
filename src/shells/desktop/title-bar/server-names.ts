/** Two letters that stand for a server without an icon. */
export function serverInitials(name: string): string {
  const [first = "", second] = name.trim().split(/\s+/);
  if (first === "") return "PE";
  const letters =
    second === undefined ? [...first].slice(0, 2) : [...first].slice(0, 1).concat([...second].slice(0, 1));
  return letters.join("").toLocaleUpperCase();
}

export function displayHost(url: string): string {
  return URL.canParse(url) ? new URL(url).host : url;
}

/** What a stored text stands for; a missing and a damaged one stand for nothing. */
export function parseJson(text: string | undefined): unknown {
  try {
    return JSON.parse(text ?? "");
  } catch {
    return undefined;
  }
}

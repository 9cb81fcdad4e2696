/** The address as the browser reads it; undefined for any other than an absolute http or https one. */
export function parseHttpUrl(text: string): URL | undefined {
  if (!URL.canParse(text)) return undefined;
  const url = new URL(text);
  return url.protocol === "http:" || url.protocol === "https:" ? url : undefined;
}

/** An address in the letters that it was written in, where it has any beyond plain ones. */
export function formatUrl(url: string): string {
  try {
    return decodeURI(url);
  } catch {
    return url;
  }
}

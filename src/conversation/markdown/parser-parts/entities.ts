/** Reads names of characters such as `&copy;`, without a table that would be a third of the parser: browsers have one. */
export function decodeHTMLStrict(text: string): string {
  const reader = document.createElement("textarea");
  reader.innerHTML = text;
  return reader.textContent;
}

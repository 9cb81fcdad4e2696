const reader = document.createElement("textarea");

/**
 * Reads names of characters such as `&copy;`. In the built client this stands in for the package of the same name,
 * whose table would be a third of the whole renderer: the browser has one.
 */
export function decodeHTMLStrict(text: string): string {
  reader.innerHTML = text;
  return reader.textContent;
}

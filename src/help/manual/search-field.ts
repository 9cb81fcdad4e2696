import { getKeyLetter } from "../../lib/key-letter";

/** A text as searches compare it. */
export function normalize(text: string): string {
  return text.toLocaleLowerCase("ko").replace(/\s+/g, " ").trim();
}

/** Filters a page by what stands in its search field, which Ctrl+K reaches from anywhere and Escape empties. */
export function followSearchField(field: HTMLInputElement, filter: (query: string) => void): () => void {
  const apply = () => filter(normalize(field.value));
  const clear = () => {
    field.value = "";
    apply();
    field.blur();
  };
  field.addEventListener("input", apply);
  field.addEventListener("keydown", (event) => {
    if (event.key === "Escape" && !event.isComposing) clear();
  });
  document.addEventListener("keydown", (event) => {
    if (getKeyLetter(event) !== "k" || !(event.ctrlKey || event.metaKey)) return;
    event.preventDefault();
    field.focus();
  });
  return clear;
}

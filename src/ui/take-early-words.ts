import { readWords } from "./kept-keys";

/** Takes the words out that a `TypingAhead` holds for a field on its way, and leaves it without any. */
export function takeEarlyWords(): string {
  const field = document.querySelector<HTMLTextAreaElement>(".typing-ahead");
  const words = readWords(field?.value ?? "").replace(/\n+$/, "");
  if (field) field.value = "";
  return words;
}

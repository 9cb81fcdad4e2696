import { flushSync } from "react-dom";
import { focusNext, isWritable } from "./focus";

// Keys that were pressed before their field had come: a text in which signs stand for those that write nothing.

/** Stands for the Tab key among the letters that are kept: a tab itself may have been pasted. */
export const tabKey = "\u001F";

/** Stands for Enter with Ctrl, which sends whatever Enter alone does. */
export const sendKey = "\u001B";

/** Stands for a line break that was pasted, or written with Shift: it sends nothing. */
export const lineBreak = "\u001A";

/** Stand there for the shortcuts that lead to the next field; "primary" is Ctrl. */
export const shortcutKeys: Readonly<Record<string, string>> = {
  "primary+k": "\u001E",
  "primary+shift+k": "\u001D",
  "primary+alt+a": "\u001C",
};

const shortcutPattern = new RegExp(`[${Object.values(shortcutKeys).join("")}]`, "g");
const breakPattern = new RegExp(`[${sendKey}${lineBreak}]`, "g");
const keyPattern = new RegExp(`[\n${tabKey}${sendKey}${Object.values(shortcutKeys).join("")}]`);

/** What is behind Tab was meant for another field, and may be nobody else's business. */
const cutAtTab = (keys: string) => keys.split(tabKey, 1).join();

export const readWords = (keys: string) =>
  cutAtTab(keys).replace(shortcutPattern, "").replace(breakPattern, "\n");

/** Does with the field that has the focus what the keys would have done. */
export function press(keys: string): void {
  const field = document.activeElement;
  if (!isWritable(field)) {
    // A button between two fields is one more stop for Tab.
    if (!(field instanceof HTMLElement) || !keys.startsWith(tabKey)) return;
    pressTab(field);
    press(keys.slice(1));
    return;
  }
  const end = keys.search(keyPattern);
  write(end === -1 ? keys : keys.slice(0, end));
  if (end === -1) return;
  if (keys[end] === tabKey) pressTab(field);
  else if (keys[end] === "\n") pressEnter(field);
  else if (keys[end] === sendKey) pressKey(field, "Enter", { ctrlKey: true });
  else pressShortcut(field, keys[end]);
  press(keys.slice(end + 1));
}

export function write(text: string): void {
  if (text === "") return;
  const field = document.activeElement;
  // Browsers say this only of keys; without it nobody knows that the words are somebody's own.
  field?.dispatchEvent(new Event("beforeinput"));
  // Where one wait follows the other the signs are kept on.
  const words = field?.matches(".typing-ahead") ? text : text.replaceAll(lineBreak, "\n");
  // A list of names waits for its sign: what comes with it in one piece has been pasted.
  for (const piece of words.split(/(?<=@)/)) {
    flushSync(() => document.execCommand("insertText", false, piece));
  }
}

/** Tells whether the page has left it to the browser to do what the key does. */
function pressKey(field: HTMLElement, key: string, modifiers?: EventModifierInit): boolean {
  const event = new KeyboardEvent("keydown", {
    key,
    code: key,
    bubbles: true,
    cancelable: true,
    ...modifiers,
  });
  return flushSync(() => field.dispatchEvent(event));
}

function pressShortcut(field: HTMLElement, sign: string | undefined): void {
  const name = Object.keys(shortcutKeys).find((shortcut) => shortcutKeys[shortcut] === sign) ?? "";
  const modifiers = { ctrlKey: true, altKey: name.includes("alt"), shiftKey: name.includes("shift") };
  pressKey(field, name.slice(-1), modifiers);
}

function pressTab(field: HTMLElement): void {
  if (pressKey(field, "Tab")) focusNext(field);
}

function pressEnter(field: HTMLInputElement | HTMLTextAreaElement): void {
  if (!pressKey(field, "Enter")) return;
  if (field instanceof HTMLTextAreaElement) {
    write("\n");
    return;
  }
  const submit = [...(field.form?.elements ?? [])].find(
    (element): element is HTMLButtonElement =>
      element instanceof HTMLButtonElement && element.type === "submit",
  );
  flushSync(() => submit?.click());
}

/** Writes into a field that cannot have the focus. */
export function writeInto(field: HTMLInputElement | HTMLTextAreaElement, text: string): void {
  const words = readWords(text);
  field.setRangeText(words, field.selectionEnd ?? 0, field.selectionEnd ?? 0, "end");
  field.dispatchEvent(new InputEvent("input", { bubbles: true }));
}

import { getKeyLetter } from "./key-letter";

/** With Caps Lock or a key of its own people change between Korean and English, on their way to the next field. */
const modifiers = ["Shift", "Control", "Alt", "Meta", "CapsLock", "HangulMode"];

/** What the person has done: whatever they touched or clicked, and their keys, also by the dialog that they went to. */
let actions = 0;
const keysIn = new WeakMap<Element, number>();
let isPointing = false;
let pressed: Element | null = null;

/** Whoever copies, pastes, undoes or walks through words with Ctrl is still at the same text. */
function isForText(press: KeyboardEvent): boolean {
  const letter = getKeyLetter(press);
  if (press.altKey || (press.shiftKey && letter === "a")) return false;
  return letter === undefined ? press.key.length > 2 : "abcivxyz".includes(letter);
}

const findDialog = (element: Element | null | undefined) => element?.closest('[role="dialog"], dialog');

function countIn(target: EventTarget | null): void {
  actions += 1;
  const dialog = target instanceof Element && findDialog(target);
  if (dialog) keysIn.set(dialog, (keysIn.get(dialog) ?? 0) + 1);
}

const isTypedAhead = (target: EventTarget | null) =>
  target instanceof Element && target.matches(".typing-ahead");

if (typeof document !== "undefined") {
  const options = { capture: true };
  addEventListener(
    "pointerdown",
    ({ target }) => {
      const control = target instanceof Element ? target.closest("button, [role=option]") : null;
      // Whoever presses the same button once more, or twice by habit, waits for what it does.
      if (control === null || control !== pressed) actions += 1;
      pressed = control;
      isPointing = true;
    },
    options,
  );
  addEventListener(
    "keydown",
    (press) => {
      const { key, target, ctrlKey, metaKey, shiftKey, isComposing } = press;
      if (modifiers.includes(key)) return;
      // Letters for what is still to come, and the way to its next field.
      // An input method that is at a syllable may report Ctrl itself as a key of its own.
      const isPlain = isComposing || (!ctrlKey && !metaKey) || isForText(press);
      const isText = isPlain && key !== "Escape" && !(key === "Tab" && shiftKey);
      // Letters that go to no field make nobody busy.
      const isAtNothing = target === document.body && key.length === 1;
      if (isText && (isAtNothing || isTypedAhead(target))) return;
      countIn(target);
      isPointing = false;
    },
    options,
  );
  // Whoever dictates, or picks their letters from a list, presses no key.
  addEventListener(
    "beforeinput",
    ({ isTrusted, data, target }) => {
      if (isTrusted && data !== null && !isTypedAhead(target)) countIn(target);
    },
    options,
  );
}

/** Call for a shortcut that is kept among the letters for what comes: whoever has pressed it waits on. */
export function waitOn(): void {
  if (!findDialog(document.activeElement)) actions -= 1;
}

/** Whether the person has last used a mouse or a finger, and no key: they need no focus to go on from a place. */
export const isPointerInUse = (): boolean => isPointing;

/**
 * Begins to wait for an answer. The returned function tells whether the person waits, too: whoever has pressed anything
 * since, or typed, is busy elsewhere, and no answer may move their focus, their page or their conversation. Keys that still
 * go to the dialog in which they have asked, or that a `TypingAhead` holds for what comes, count as waiting.
 *
 *     const isStillWaiting = beginWaiting();
 *     const channel = await createTeamChannel(…);
 *     if (isStillWaiting()) openConversation(core, channel.id, "channel");
 */
export function beginWaiting(): () => boolean {
  const dialog = typeof document === "undefined" ? undefined : findDialog(document.activeElement);
  const countElsewhere = () => actions - ((dialog && keysIn.get(dialog)) || 0);
  const before = countElsewhere();
  return () => countElsewhere() === before;
}

import type { Translate } from "../language/translate";

type TextControl = HTMLInputElement | HTMLTextAreaElement;

/** What a search finds can be searched for again, and with a field marked `data-draft` nothing is lost. */
const textControls = ":is(input:not([type=search]), textarea):not([data-draft])";

/** What a person has written in each field, and what stood there before or when its form was last sent. */
const written = new WeakMap<Element, { text: string; saved: string }>();

function isTextControl(target: unknown): target is TextControl {
  return target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;
}

function noteBefore({ target }: Event): void {
  if (isTextControl(target) && !written.has(target)) {
    written.set(target, { text: target.value, saved: target.value });
  }
}

function noteWritten({ target }: Event): void {
  const note = isTextControl(target) && written.get(target);
  if (note) note.text = target.value;
}

function noteSent({ target }: Event): void {
  if (!(target instanceof HTMLFormElement)) return;
  for (const field of target.querySelectorAll(textControls)) {
    const note = written.get(field);
    if (note) note.saved = note.text;
  }
}

if (typeof document !== "undefined") {
  document.addEventListener("beforeinput", noteBefore, true);
  document.addEventListener("input", noteWritten);
  document.addEventListener("submit", noteSent, true);
}

/** Notes that what was sent there is saved by now: what fails later is something else. */
export function noteSaved(element: Element): void {
  for (const field of element.querySelectorAll(textControls)) {
    const note = written.get(field);
    if (note && note.saved === note.text) written.delete(field);
  }
}

/** The fields whose text would be lost with the element. */
function findUnsavedFields(element: Element): TextControl[] {
  // What was sent may still fail, or has failed already.
  const isUnsent = element.querySelector('button[aria-busy="true"], [role="alert"]') !== null;
  return [...element.querySelectorAll<TextControl>(textControls)].filter((field) => {
    const note = written.get(field);
    // Another text has been loaded or saved meanwhile.
    if (note === undefined || note.text !== field.value) return false;
    return isUnsent || note.saved !== note.text;
  });
}

/** Whether somebody has written in the element what would be lost with it, or has changed something else there. */
export function hasUnsavedText(element: Element): boolean {
  return element.matches("[data-unsaved], :has([data-unsaved])") || findUnsavedFields(element).length > 0;
}

/** What somebody has written in the open dialogs and panels and would lose with them. */
export function readUnsavedText(): string[] {
  const places = document.querySelectorAll('[role="dialog"], dialog, .side-panel');
  const fields = [...places].flatMap(findUnsavedFields);
  return fields.filter(({ type }) => type !== "password").map(({ value }) => value);
}

/** Asks whether what the person has written or changed there may be lost. */
export function confirmDiscard(t: Translate, place: ParentNode = document): boolean {
  const isBeingSaved = place.querySelector('[type="submit"][aria-busy="true"]') !== null;
  return confirm(
    t(
      isBeingSaved
        ? "아직 저장하고 있습니다. 지금 나가면, 저장하지 못했을 때 변경 사항이 사라집니다. 나갈까요?"
        : "저장되지 않은 변경 사항을 버릴까요?",
    ),
  );
}

/** Whether the element may close at a key or press that can be a slip: the person is asked where text would be lost. */
export function mayClose(element: Element | null | undefined, t: Translate): boolean {
  return !element || !hasUnsavedText(element) || confirmDiscard(t, element);
}

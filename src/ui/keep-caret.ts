/**
 * For a field that changes what is typed at once, such as to capital letters: browsers move the caret to its end then, and the
 * next letter with it. Called before the change.
 */
export function keepCaret(field: HTMLInputElement | HTMLTextAreaElement): void {
  const { value: typed, selectionEnd } = field;
  // Fields for numbers and addresses do not tell.
  if (selectionEnd === null) return;
  const before = typed.slice(0, selectionEnd);
  queueMicrotask(() => {
    const { value } = field;
    if (value === typed || document.activeElement !== field) return;
    const behind = typed.length - selectionEnd;
    const caret = value.startsWith(before) ? selectionEnd : Math.max(0, value.length - behind);
    field.setSelectionRange(caret, caret);
  });
}

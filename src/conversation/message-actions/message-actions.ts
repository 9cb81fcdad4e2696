/** The reaction that the action bar offers for one click: thumbs up. */
export const quickReaction = "\u{1F44D}";

/** Takes the focus out of a message's action bar, which stays visible while it has it. */
export function blurMessageActionBar(): void {
  const focused = document.activeElement;
  if (focused instanceof HTMLElement && focused.closest(".message-action-bar")) focused.blur();
}

/**
 * Whoever presses a reaction or a vote in the middle of a sentence goes on with the sentence: buttons among the messages
 * leave the focus where people write. What a button opens takes it, and gives it back there. Returns the way to stop.
 */
export function keepWriting(): () => void {
  const hold = (event: MouseEvent) => {
    const { target } = event;
    const isButton = target instanceof Element && target.closest("article button") !== null;
    if (isButton && document.activeElement?.matches(".message-composer-field")) event.preventDefault();
  };
  addEventListener("mousedown", hold);
  return () => removeEventListener("mousedown", hold);
}

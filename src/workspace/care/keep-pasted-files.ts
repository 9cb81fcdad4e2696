const awaitedField = ".typing-ahead";

/**
 * A picture that is pasted before its message field has come goes into that with the words around it, which would otherwise be
 * sent alone. Returns the way to stop.
 */
export function keepPastedFiles(): () => void {
  const life = new AbortController();
  let kept: DataTransfer | undefined;
  const bring = () => {
    const field = document.activeElement;
    if (kept === undefined || !field?.matches(".message-composer-field")) return;
    const clipboardData = kept;
    kept = undefined;
    field.dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }));
  };
  // Where no word was typed, nothing else says that the field has come.
  const observer = new MutationObserver(() => {
    if (document.querySelector(awaitedField) !== null) return;
    observer.disconnect();
    bring();
    kept = undefined;
  });
  const keep = ({ target, clipboardData }: ClipboardEvent) => {
    if (!(target instanceof Element) || !target.matches(awaitedField) || !clipboardData) return;
    if (clipboardData.getData("text/plain").trim() !== "") return;
    for (const file of clipboardData.files) {
      kept ??= new DataTransfer();
      kept.items.add(file);
    }
    observer.observe(document.body, { childList: true, subtree: true });
  };
  const options = { capture: true, signal: life.signal };
  addEventListener("paste", keep, options);
  // The words that were kept are on their way into the field, maybe with the Enter that sends them.
  addEventListener("beforeinput", ({ isTrusted }) => isTrusted || bring(), options);
  return () => {
    life.abort();
    observer.disconnect();
  };
}

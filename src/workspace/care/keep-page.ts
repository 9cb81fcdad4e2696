/** A browser opens a file that was dropped beside its place instead of the page, and with the page would go what stands there. */
export function keepPage(): () => void {
  const life = new AbortController();
  const refuse = (event: DragEvent) => {
    const { dataTransfer, defaultPrevented, target } = event;
    const isTaken = defaultPrevented || (target instanceof Element && target.matches("input[type=file]"));
    if (isTaken || !dataTransfer?.types.includes("Files")) return;
    event.preventDefault();
    dataTransfer.dropEffect = "none";
  };
  addEventListener("dragover", refuse, { signal: life.signal });
  addEventListener("drop", refuse, { signal: life.signal });
  return () => life.abort();
}

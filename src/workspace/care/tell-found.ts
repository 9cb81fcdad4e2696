/** As long as somebody thinks between two words. */
const typingPauseMs = 500;

/**
 * Whoever narrows a list by typing sees at once how much is left of it. The field or the list says so in `data-found`, and
 * screen readers are told once the typing pauses. Returns the way to stop.
 */
export function tellFound(tell: (count: number, hasMore: boolean) => void): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const changes = new MutationObserver((all) => {
    const place = all.at(-1)?.target;
    clearTimeout(timer);
    timer = setTimeout(() => {
      const count = place instanceof HTMLElement && place.isConnected ? place.dataset.found : undefined;
      if (count !== undefined) tell(Number.parseInt(count, 10), count.endsWith("+"));
    }, typingPauseMs);
  });
  changes.observe(document.body, { subtree: true, attributeFilter: ["data-found"] });
  return () => {
    clearTimeout(timer);
    changes.disconnect();
  };
}

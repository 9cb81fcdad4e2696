/** Tells whether a value is a desktop bridge that reports the person's presence itself. */
export function hasDesktopPresenceBridge(bridge: unknown): boolean {
  if (typeof bridge !== "object" || bridge === null) return false;
  return ["getPresenceState", "onPresenceState"].every(
    (name) => typeof Reflect.get(bridge, name) === "function",
  );
}

export const shellReportsPresence = () =>
  "pelloraDesktop" in globalThis && hasDesktopPresenceBridge(globalThis.pelloraDesktop);

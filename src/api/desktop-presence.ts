/** Whether the desktop shell tells the server itself that the person is at work. */
export function shellReportsPresence(): boolean {
  const bridge: unknown = "pelloraDesktop" in globalThis ? globalThis.pelloraDesktop : undefined;
  if (typeof bridge !== "object" || bridge === null) return false;
  return ["getPresenceState", "onPresenceState"].every(
    (name) => typeof Reflect.get(bridge, name) === "function",
  );
}

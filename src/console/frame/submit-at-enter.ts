import type { KeyboardEvent } from "react";

/** For a form whose button takes no press, as something is under way: there the browser would drop the key. */
export function submitAtEnter(event: KeyboardEvent<HTMLFormElement>): void {
  const { key, target, currentTarget, nativeEvent } = event;
  const isInLine = target instanceof HTMLInputElement && !["checkbox", "radio"].includes(target.type);
  if (key === "Enter" && isInLine && !nativeEvent.isComposing && !event.defaultPrevented) {
    currentTarget.requestSubmit();
  }
}

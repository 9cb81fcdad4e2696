import { mayClose } from "../../ui/unsaved-text";
import type { Core } from "../core";

/** What may hold text that would go with it. */
const selectors = {
  dialog: '[aria-modal="true"], dialog:modal',
  page: "main:not([hidden])",
  panel: ".side-panel",
};

/** Whether the topmost one may go at a key or press that can be a slip: the person is asked where text would be lost. */
export function mayLeave(core: Core, place: keyof typeof selectors): boolean {
  const topmost = [...document.querySelectorAll(selectors[place])].at(-1);
  return mayClose(topmost, core.t);
}

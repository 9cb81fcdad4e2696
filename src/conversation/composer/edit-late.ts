import { isWritable } from "../../ui/focus";
import type { Composer } from "./composer";
import { createContent } from "./content";

/** Changes the text once something for it has come. Whoever writes in another field by then goes on there. */
export function editLate(composer: Composer, text: string, start: number, end = start): void {
  if (composer.box?.hasFocus || !isWritable(document.activeElement)) composer.edit(text, start, end);
  else composer.load(createContent({ ...composer.state.content, text }));
}

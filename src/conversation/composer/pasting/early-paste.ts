import { loadChunkWithRetry } from "../../../lib/lazy";
import type { Composer } from "../composer";
import type { PasteEvent } from "./paste";

let pasting: typeof import("./paste") | undefined;

/** Fetches all that a paste needs, so that it stands there at once. */
export async function preparePasting(): Promise<void> {
  pasting = await loadChunkWithRetry(() => import("./paste"));
  await pasting.prepareConversion();
}

/** Takes a paste. Until its code has come the browser puts in plain words, and files wait for it. */
export function takePaste(composer: Composer, event: PasteEvent): void {
  if (pasting !== undefined) {
    pasting.handleComposerPaste(composer, event);
    return;
  }
  const files = [...(event.clipboardData?.files ?? [])];
  if (files.length === 0) return;
  event.preventDefault();
  void loadChunkWithRetry(() => import("./paste")).then(({ pasteFiles }) => pasteFiles(composer, files));
}

import { loadChunkWithRetry } from "../../../lib/lazy";
import type { Composer } from "../composer";
import { addComposerFiles } from "../files/picked-files";
import type { PasteEvent } from "./paste";

let pasting: typeof import("./paste") | undefined;

/** Fetches all that a paste needs, so that it stands there at once. */
export async function preparePasting(): Promise<void> {
  pasting = await loadChunkWithRetry(() => import("./paste"));
  await pasting.prepareConversion();
}

/** Office programs put a picture beside the words that were copied. A copied picture or file comes without any. */
const holdsWords = (data: NonNullable<PasteEvent["clipboardData"]>) =>
  data.getData("text/plain").trim() !== "" && />\s*[^\s<]/.test(data.getData("text/html"));

/** Takes a paste: files at once. Until the code for formatted texts has come the browser puts in plain words. */
export function takePaste(composer: Composer, event: PasteEvent): void {
  const { clipboardData } = event;
  if (!clipboardData) return;
  const files = [...clipboardData.files];
  if (files.length === 0 || holdsWords(clipboardData)) {
    pasting?.handleComposerPaste(composer, event);
    return;
  }
  event.preventDefault();
  if (composer.state.editing) {
    composer.patch({ error: composer.t("메시지를 수정할 때는 첨부파일을 변경할 수 없습니다.") });
  } else addComposerFiles(composer, files);
}

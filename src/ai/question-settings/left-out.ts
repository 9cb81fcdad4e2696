import * as z from "zod/mini";
import { PersonalSource } from "../../contracts/ai/assistant";
import { ExternalConnectorKind } from "../../contracts/ai/connectors";
import type { Core } from "../../core/core";
import { parseJson } from "../../lib/parse-json";
import { readStorageItem, writeStorageItem } from "../../lib/storage";

const nothing = { sources: [], documents: false };
const LeftOut = z.catch(
  z.object({
    sources: z.catch(z.array(z.union([ExternalConnectorKind, PersonalSource])), nothing.sources),
    /** Whether attached files are left out, too. */
    documents: z.catch(z.boolean(), nothing.documents),
  }),
  nothing,
);
type LeftOut = z.infer<typeof LeftOut>;

const storageKey = ({ accountKey }: Core) => `pellora-ai-left-out:${accountKey}`;

/** What the person has taken out of the assistant's reach in this browser: it stays out until they put it back. */
export function readLeftOut(core: Core): LeftOut {
  return LeftOut.parse(parseJson(readStorageItem("persistent", storageKey(core))));
}

export function storeLeftOut(core: Core, change: Partial<LeftOut>): void {
  writeStorageItem("persistent", storageKey(core), JSON.stringify({ ...readLeftOut(core), ...change }));
}

/** Tells it at once, and whenever another of the browser's windows has changed it; returns the way to stop. */
export function watchLeftOut(core: Core, effect: (leftOut: LeftOut) => void): () => void {
  const key = storageKey(core);
  const tell = () => {
    // A browser that stores nothing knows less than this page.
    if (readStorageItem("persistent", key) !== undefined) effect(readLeftOut(core));
  };
  tell();
  const follow = (event: StorageEvent) => {
    if (event.key === key) tell();
  };
  addEventListener("storage", follow);
  return () => removeEventListener("storage", follow);
}

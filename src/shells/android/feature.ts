import type { Feature } from "../../core/feature";
import { withEnglish } from "../../language/english-tables";
import { isNativeWebMode } from "../../lib/android";
import { loadChunkWithRetry } from "../../lib/lazy";
import { mayHoldMessages } from "./outbox/outbox-state";

const exporting = () => withEnglish(import("./export-attachment"), () => import("./english"));
const later = () => withEnglish(import("./later"), () => import("./english"));

/** What the Android app does for the web client that it shows; a browser fetches nothing of it. */
export const androidApp: Feature = isNativeWebMode()
  ? {
      later,
      outbox: {
        send: async (...message) => (await loadChunkWithRetry(later)).sendThroughOutbox(...message),
        mayHoldMessages,
      },
      exportFile: async (...file) => (await loadChunkWithRetry(exporting)).exportNativeWebAttachment(...file),
    }
  : {};

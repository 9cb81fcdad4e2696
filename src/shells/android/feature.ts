import type { Feature } from "../../core/feature";
import { isNativeWebMode } from "../../lib/android";
import { loadChunkWithRetry } from "../../lib/lazy";
import { mayHoldMessages } from "./outbox/outbox-state";
import { startWayBack } from "./way-back";

const later = () => import("./later");
const load = () => loadChunkWithRetry(later);

/** What the Android app does for the web client that it shows; a browser fetches nothing of it. */
export const androidApp: Feature = isNativeWebMode()
  ? {
      start: startWayBack,
      later,
      outbox: {
        send: async (...message) => (await load()).sendThroughOutbox(...message),
        mayHoldMessages,
      },
      exportFile: async (...file) => (await load()).exportNativeWebAttachment(...file),
    }
  : {};

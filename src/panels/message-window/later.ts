/*
 * Ties the small window to the app: it starts with this part and closes on `sessionLost`.
 */
import type { FeaturePart } from "../../core/feature";
import { closeMessagePip, startMessagePip } from "./message-pip";

export const later: FeaturePart = { start: startMessagePip, on: { sessionLost: closeMessagePip } };

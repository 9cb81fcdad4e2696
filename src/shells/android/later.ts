/*
 * Gathers what `feature.ts` loads on demand: delivery from the outbox, its status above the
 * composer, and the export of files.
 */
import type { FeaturePart } from "../../core/feature";
import { OutboxStatus } from "./outbox/OutboxStatus";
import { startDelivering } from "./outbox/outbox";

export { exportNativeWebAttachment } from "./export-attachment";
export { sendThroughOutbox } from "./outbox/outbox";

export const later: FeaturePart = { start: startDelivering, places: { composerTop: OutboxStatus } };

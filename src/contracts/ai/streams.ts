/*
 * Holds the pieces that event streams share: a heartbeat, a failure and a bounded step count.
 */
import * as z from "zod/mini";
import { DateTime, integer, text } from "../fields";

export const Heartbeat = z.strictObject({ type: z.literal("heartbeat"), at: DateTime });

export const Failure = z.strictObject({
  type: z.literal("error"),
  code: text(1, 80),
  message: text(1, 2000),
});

export const Steps = integer(0, 256);

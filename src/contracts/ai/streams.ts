import * as z from "zod";
import { DateTime } from "../fields";

export const Heartbeat = z.strictObject({ type: z.literal("heartbeat"), at: DateTime });

export const Failure = z.strictObject({
  type: z.literal("error"),
  code: z.string().min(1).max(80),
  message: z.string().min(1).max(2000),
});

export const Steps = z.int().min(0).max(256);

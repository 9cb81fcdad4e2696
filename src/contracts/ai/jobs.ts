import * as z from "zod/mini";
import { IdString } from "../fields";

export const AiJobStatus = z.enum(["queued", "running", "succeeded", "failed", "blocked_quota", "cancelled"]);
export type AiJobStatus = z.infer<typeof AiJobStatus>;

export const AiJobRef = z.object({ jobId: IdString, status: AiJobStatus });
export type AiJobRef = z.infer<typeof AiJobRef>;

/*
 * Holds the states an AI job can report and the id-and-status pair that refers to one job.
 */
import * as z from "zod/mini";
import { IdString, oneOf } from "../fields";

export const AiJobStatus = oneOf(["queued", "running", "succeeded", "failed", "blocked_quota", "cancelled"]);
export type AiJobStatus = z.infer<typeof AiJobStatus>;

export const AiJobRef = z.object({ jobId: IdString, status: AiJobStatus });
export type AiJobRef = z.infer<typeof AiJobRef>;

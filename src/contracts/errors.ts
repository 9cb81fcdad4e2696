/*
 * Describes the error answer: `code` may be any string, `details` anything at all, but `requestId`
 * must not be blank.
 */
import * as z from "zod/mini";
import { IdString } from "./fields";

/** The body of every refused request. */
export const ErrorEnvelope = z.object({
  error: z.object({
    code: z.string(),
    message: z.string(),
    requestId: IdString,
    details: z.optional(z.unknown()),
  }),
});
export type ErrorEnvelope = z.infer<typeof ErrorEnvelope>;

import type * as z from "zod";

/** For tests: "accepted", or a record's objections to a body, one "path: message" a line. */
export function verdict(record: z.ZodType, body: unknown): string {
  const { error } = record.safeParse(body);
  if (error === undefined) return "accepted";
  return error.issues.map(({ path, message }) => `${path.join(".")}: ${message}`).join("\n");
}

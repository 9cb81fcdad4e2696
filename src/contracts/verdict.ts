import * as z from "zod/mini";

// Without a language, all of zod's own objections read alike.
z.config(z.locales.en());

/** For tests: "accepted", or a record's objections to a body, one "path: message" a line. */
export function verdict(record: z.ZodMiniType, body: unknown): string {
  const { error } = record.safeParse(body);
  if (error === undefined) return "accepted";
  return error.issues.map(({ path, message }) => `${path.join(".")}: ${message}`).join("\n");
}

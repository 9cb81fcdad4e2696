import type * as z from "zod/mini";
import { translateMessage } from "../../language/translate";
import type { Language } from "../../lib/locale";

/** What a change says of a secret: null removes it, a text replaces it, and nothing leaves it as it is. */
export function toSecretChange(typed: string, isRemoved: boolean): string | null | undefined {
  return isRemoved ? null : typed || undefined;
}

/** The first thing that is wrong with a change, in the record's own words where it has some. */
export function findFirstProblem(
  record: z.ZodMiniType,
  change: unknown,
  language: Language,
  otherwise: string,
): string | undefined {
  const { error } = record.safeParse(change);
  if (!error) return undefined;
  const [problem] = error.issues;
  return problem?.code === "custom" || problem?.code === "invalid_format"
    ? translateMessage(language, problem.message)
    : otherwise;
}

import type * as z from "zod/mini";
import { translateMessage } from "../../language/translate";
import type { Language } from "../../lib/locale";

/** What a change says of a secret: null removes it, a text replaces it, and without either it stays. */
export function secretChange<Name extends string>(
  name: Name,
  typed: string,
  isRemoved: boolean,
): Partial<Record<Name, string | null>> {
  if (isRemoved) return { [name]: null } as Record<Name, null>;
  return typed === "" ? {} : ({ [name]: typed } as Record<Name, string>);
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

/** What a failure says of itself. */
export function describeOwnFailure(failure: unknown, language: Language): string | undefined {
  return failure instanceof Error && failure.message !== ""
    ? translateMessage(language, failure.message)
    : undefined;
}

import * as z from "zod/mini";
import type { KnownText } from "../../language/texts";

/** What the app or its server has answered. Apps differ in age: any other answer fails with the complaint. */
export function parseAnswer<Schema extends z.ZodMiniType>(
  schema: Schema,
  answer: unknown,
  complaint: KnownText,
): z.output<Schema> {
  const result = z.safeParse(schema, answer);
  if (!result.success) throw new Error(complaint, { cause: result.error });
  return result.data;
}

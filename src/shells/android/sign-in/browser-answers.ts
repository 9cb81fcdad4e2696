import * as z from "zod/mini";
import type { KnownText } from "../../../language/texts";

const BegunSignIn = z.strictObject({ serverId: z.uuid() });
const CallbackState = z.strictObject({ available: z.boolean(), serverId: z.nullable(z.uuid()) });

function parse<Schema extends z.core.$ZodType>(schema: Schema, answer: unknown): z.output<Schema> {
  const result = z.safeParse(schema, answer);
  if (result.success) return result.data;
  throw new Error("앱의 브라우저 로그인 상태가 올바르지 않습니다." satisfies KnownText, {
    cause: result.error,
  });
}

export const parseBegunSignIn = (answer: unknown) => parse(BegunSignIn, answer);
export const parseCallbackState = (answer: unknown) => parse(CallbackState, answer);

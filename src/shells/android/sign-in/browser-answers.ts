/*
 * Checks the native plugin's two answers about browser sign-in; a missing, extra or malformed
 * field fails with the same complaint.
 */
import * as z from "zod/mini";
import { parseAnswer } from "../parse-answer";

const BegunSignIn = z.strictObject({ serverId: z.uuid() });
/**
 * A null serverId is valid: the caller turns it into "no sign-in pending".
 */
const CallbackState = z.strictObject({ available: z.boolean(), serverId: z.nullable(z.uuid()) });

const complaint = "앱의 브라우저 로그인 상태가 올바르지 않습니다.";

export const parseBegunSignIn = (answer: unknown) => parseAnswer(BegunSignIn, answer, complaint);
export const parseCallbackState = (answer: unknown) => parseAnswer(CallbackState, answer, complaint);

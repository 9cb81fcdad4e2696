import type * as z from "zod/mini";
import { type AiWritingRequest, AiWritingResult } from "../../contracts/ai/writing";
import { post, url } from "../request";

/** Writes or rewrites a message and answers with the proposed text. */
export const generateAiWriting = (
  conversationId: string,
  request: z.input<typeof AiWritingRequest>,
  signal?: AbortSignal,
) => post(AiWritingResult, url`/api/v1/conversations/${conversationId}/ai-writing`, request, { signal });

import { MentionCandidateList, MentionValidation } from "../contracts/mentions";
import { get, post, url } from "./request";

export const listMentionCandidates = async (conversationId: string, typed: string, signal?: AbortSignal) => {
  const path = url`/api/v1/conversations/${conversationId}/mention-candidates`;
  return (await get(MentionCandidateList, path, { query: { q: typed, limit: 20 }, signal })).candidates;
};

/** Tells whom a draft would mention, and who of them is not in the conversation. */
export const validateMentions = (conversationId: string, text: string, signal?: AbortSignal) =>
  post(
    MentionValidation,
    url`/api/v1/conversations/${conversationId}/mentions/validate`,
    { text },
    { signal },
  );

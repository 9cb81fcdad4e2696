import { listSlashCommandResponses } from "../../api/slash-commands";
import type { SlashCommandResponse } from "../../contracts/slash-commands";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";

const maxResponses = 50;

/** Answers to commands that only this person sees, by conversation. */
export const slashResponses = new FeatureState<Readonly<Record<string, SlashCommandResponse[]>>>(() => ({}));

/** One copy of each answer, the later one winning, in order of their time; the newest are kept. */
export function mergeResponses(
  older: readonly SlashCommandResponse[],
  newer: readonly SlashCommandResponse[],
): SlashCommandResponse[] {
  const responses = [...older, ...newer].map(
    (response) => [`${response.invocationId} ${response.createdAt}`, response] as const,
  );
  return [...new Map(responses).values()]
    .sort((a, b) => (a.createdAt < b.createdAt ? -1 : Number(a.createdAt > b.createdAt)))
    .slice(-maxResponses);
}

/** Keeps the answers that only this person sees. */
export function keepSlashResponses(
  core: Core,
  conversationId: string,
  received: readonly SlashCommandResponse[],
): void {
  const own = received.filter(({ text, responseType }) => text !== "" && responseType === "ephemeral");
  if (own.length === 0) return;
  slashResponses.patch(core, (known) => ({
    [conversationId]: mergeResponses(known[conversationId] ?? [], own),
  }));
}

/** Loads the answers that the server still remembers for a conversation. */
export async function loadSlashResponses(core: Core, conversationId: string): Promise<void> {
  try {
    keepSlashResponses(core, conversationId, await listSlashCommandResponses(conversationId));
  } catch {
    // Those that came to this page are still here.
  }
}

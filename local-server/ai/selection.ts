/*
 * Answers a request to summarise a chosen run of messages with a stream of events, quoting the
 * messages without asking a model. The route checks the feature, the channel and the two end
 * messages, then hands the selection to streamSummary. That generator reports progress with pauses
 * in between, sorts the messages under headings and ends with a single result event. The chunks
 * only set the pace and the counts that are shown; the findings are worked out in one go after the
 * last of them.
 */
import { randomUUID } from "node:crypto";
import type * as z from "zod/mini";
import { LocalAiSelectionRequest, LocalAiStreamEvent } from "../../src/contracts/ai/summaries";
import { type Conversation, placeOf, type StoredMessage } from "../conversation/conversation";
import type { Company } from "../core/company";
import { Refusal } from "../core/errors";
import { type Route, route } from "../core/route";
import { isDecision, isOpenQuestion, isTask } from "./assistant/answer";
import { aiSettingsOf, needAiFeature } from "./settings";

const messagesPerChunk = 10;
const mostFindings = 5;

/**
 * Both ends belong to the selection, so the same id twice gives one message. A missing last
 * message has the index -1 and is caught by the comparison with start, as is a pair in the wrong
 * order. System events are taken out after the cut, so they can still mark an end.
 */
function messagesBetween(conversation: Conversation, firstId: string, lastId: string): StoredMessage[] {
  const { messages } = conversation;
  const start = messages.findIndex(({ id }) => id === firstId);
  const end = messages.findIndex(({ id }) => id === lastId);
  if (start < 0 || end < start) throw new Refusal(404, "MESSAGE_NOT_FOUND", "Message was not found");
  return messages.slice(start, end + 1).filter(({ systemEvent }) => !systemEvent);
}

/** Summarises by quoting: what fits a heading stands under it in the author's own words. */
async function* streamSummary(
  company: Company,
  conversation: Conversation,
  selected: readonly StoredMessage[],
): AsyncGenerator<z.input<typeof LocalAiStreamEvent>> {
  const startedAt = Date.now();
  const requestId = randomUUID();
  const { maxContextMessages, modelId } = aiSettingsOf(company);
  // Over the limit, the earliest messages are kept and the later ones left out; the result then
  // says so in truncated.
  const read = selected.slice(0, maxContextMessages);
  // 45 messages make 5 chunks, and an empty selection still makes 1.
  const chunkCount = Math.min(256, Math.max(1, Math.ceil(read.length / messagesPerChunk)));
  // Spreads about two seconds over the chunks within bounds: 5 chunks wait 400 each, a single one
  // 500, and 40 or more 50.
  const step = Math.max(50, Math.min(500, 2000 / chunkCount));
  const tell = (phase: "preparing" | "summarizing" | "finalizing", completedChunks: number) =>
    ({
      type: "progress",
      progress: { requestId, phase, completedChunks, totalChunks: chunkCount },
    }) as const;
  yield tell("preparing", 0);
  await company.pause(300);
  for (let completed = 0; completed < chunkCount; completed++) {
    yield tell("summarizing", completed);
    yield { type: "heartbeat", at: company.now() };
    await company.pause(step);
  }
  yield tell("finalizing", chunkCount);
  await company.pause(300);

  // Formatting marks go and white space shrinks to single spaces. A message with no text left is
  // shown as "파일", and the limit of 400 includes the author's name.
  const toFinding = ({ id, text, author }: StoredMessage) => ({
    text: `${author.displayName}: ${
      text
        .replace(/[*_`#>]+/g, "")
        .replace(/\s+/g, " ")
        .trim() || "파일"
    }`.slice(0, 400),
    sourceMessageIds: [id],
  });
  // The headings are tested separately, so one message can stand under several of them.
  const [decisions = [], actionItems = [], openQuestions = []] = [isDecision, isTask, isOpenQuestion].map(
    (fits) => read.filter((message) => fits({ message })),
  );
  // Holds all that fit a heading, not just the five shown there, so a sixth decision does not turn
  // up among the highlights.
  const special = new Set([...decisions, ...actionItems, ...openQuestions]);
  const rest = read.filter((message) => !special.has(message));
  const choose = (messages: readonly StoredMessage[]) => messages.slice(0, mostFindings).map(toFinding);
  const now = company.now();
  yield {
    type: "result",
    result: {
      schemaVersion: 1,
      channelId: conversation.id,
      modelId,
      from: read[0]?.createdAt ?? now,
      to: read.at(-1)?.createdAt ?? now,
      generatedAt: now,
      contextGeneratedAt: now,
      truncated: read.length < selected.length,
      inputMessageCount: read.length,
      chunkCount,
      durationMs: Date.now() - startedAt,
      outputMode: "extractive",
      summary: {
        highlights: choose(rest.toSorted((one, other) => other.text.length - one.text.length)),
        decisions: choose(decisions),
        actionItems: choose(actionItems),
        openQuestions: choose(openQuestions),
      },
      sources: read.slice(0, 640).map(({ id: messageId, sequence, rootMessageId }) => ({
        messageId,
        sequence,
        rootMessageId: rootMessageId ?? null,
      })),
    },
  };
}

export const selectionRoutes: readonly Route[] = [
  route("POST", "/channels/:conversationId/local-ai/selection-summary", async (call) => {
    needAiFeature(call, "summary.selection");
    const { conversation } = placeOf(call);
    const { channelId, startMessageId, endMessageId } = await call.body(LocalAiSelectionRequest);
    if (channelId !== conversation.id) {
      throw new Refusal(400, "LOCAL_AI_CHANNEL_MISMATCH", "The messages are those of another channel");
    }
    const selected = messagesBetween(conversation, startMessageId, endMessageId);
    // The range is checked before the stream is made, so a bad one is refused outright and not in
    // the middle of the events.
    return call.stream(LocalAiStreamEvent, streamSummary(call.company, conversation, selected));
  }),
];

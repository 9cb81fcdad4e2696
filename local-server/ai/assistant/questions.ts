/*
 * Answers questions put to the assistant in a conversation, keeps the answers as each person's
 * history, and searches files within the same reach. A question is checked and its time noted
 * first, then progress is streamed, and the turn is worked out and stored only at the last step.
 * The history is one list per person across all conversations, so the routes filter it by
 * conversation and change it in place. Working out an answer can also prepare a calendar
 * operation.
 */
import { randomUUID } from "node:crypto";
import type * as z from "zod/mini";
import {
  AssistantFileSearchRequest,
  AssistantHistory,
  AssistantHistoryQuery,
  AssistantQuestionRequest,
  AssistantStreamEvent,
  type AssistantTurn,
} from "../../../src/contracts/ai/assistant";
import { FileSearchResultList } from "../../../src/contracts/search";
import { type Conversation, placeOf } from "../../conversation/conversation";
import { toMessage } from "../../conversation/message";
import type { Company, Person, TeamUser } from "../../core/company";
import { distinctBy } from "../../core/lists";
import { ownState } from "../../core/own-state";
import { type Route, route } from "../../core/route";
import { sayTo } from "../../core/say-to";
import { findInFiles } from "../../search/search";
import { answerWithEvent } from "../calendar/proposal";
import { aiSettingsOf, needAiFeature } from "../settings";
import { writeAnswer } from "./answer";
import { findDocuments } from "./documents";
import { findOutside } from "./outside";
import { readWithin } from "./scope";

/** What a person has asked anywhere, the latest last. */
export const turnsOf = ownState((_: Person): AssistantTurn[] => []);

/** Answers a question from what is stored now. */
export function answerQuestion(
  company: Company,
  user: TeamUser,
  conversation: Conversation,
  request: AssistantQuestionRequest,
  askedAt: string,
  clientUrl = "",
): AssistantTurn {
  const { question, scope } = request;
  // Both ends are brought to UTC in one format, so the turn records them alike whatever offset the
  // request used.
  const from = new Date(request.from).toISOString();
  const to = new Date(request.to).toISOString();
  const all = readWithin(company, user, { conversation, scope, from, to });
  // The readings come oldest first, so the cut drops the oldest: of 120 messages with a limit of
  // 100, the last 100 stay and `truncated` becomes true.
  const readings = all.slice(-aiSettingsOf(company).maxContextMessages);
  const documents = [
    ...findDocuments(company, company.person(user.accountId), readings, request),
    ...findOutside(company.person(user.accountId), request, clientUrl),
  ];
  const spansConversations = scope !== "channel";
  // A wish for a calendar entry takes precedence over the written answer. `answerWithEvent` gives
  // undefined for other questions, but for a complete wish it also stores a pending operation, so
  // calling this function twice prepares the event twice.
  const { answer, sources, calendarAction } = answerWithEvent(company.person(user.accountId), question) ?? {
    ...writeAnswer({ question, readings, documents, spansConversations }),
    calendarAction: undefined,
  };
  return {
    id: randomUUID(),
    channelId: conversation.id,
    question,
    // Some models give their sources without a word about what each has told them.
    answer: question.includes("#출처목록") ? answer.replace(/ \[\d+\]\(#ai-source-\d+\)/g, "") : answer,
    sources,
    calendarAction,
    scope,
    from,
    to,
    truncated: readings.length < all.length,
    inputMessageCount: readings.length,
    askedAt,
    createdAt: company.now(),
  };
}

/** Tells how the answer comes along. Words in the question make it slow, or make it fail. */
async function* streamAnswer(
  company: Company,
  person: Person,
  question: string,
  answer: () => AssistantTurn,
): AsyncGenerator<z.input<typeof AssistantStreamEvent>> {
  // A full run pauses five times: once for collecting, three times for analyzing and once for
  // finalizing. That makes 2,000 in all, or 20,000 when slow.
  const step = question.includes("#천천히") ? 4000 : 400;
  const total = 3;
  yield { type: "progress", phase: "collecting", completed: 0, total };
  await company.pause(step);
  // The failure ends the stream before `answer` is called, so a failed question leaves no turn in
  // the history and no calendar operation.
  if (question.includes("#오류")) {
    const message = sayTo(
      person,
      "AI 제공자가 응답하지 않습니다. 잠시 후 다시 시도해 주세요.",
      "The AI provider does not answer. Try again in a moment.",
    );
    yield { type: "error", code: "AI_PROVIDER_UNAVAILABLE", message };
    return;
  }
  for (let completed = 1; completed <= total; completed++) {
    yield { type: "progress", phase: "analyzing", completed, total };
    yield { type: "heartbeat", at: company.now() };
    await company.pause(step);
  }
  yield { type: "progress", phase: "finalizing", completed: total, total };
  await company.pause(step);
  // Calling `answer` only now means that it rests on the messages stored at the end of the wait,
  // and that a stream left early stores nothing.
  yield { type: "result", turn: answer() };
}

const root = "/channels/:conversationId/ai-assistant";

export const questionRoutes: readonly Route[] = [
  route("GET", `${root}/history`, (call) => {
    const { limit } = call.query(AssistantHistoryQuery);
    const { conversation } = placeOf(call);
    const turns = turnsOf(call.person).filter(({ channelId }) => channelId === conversation.id);
    // Turns are kept latest last, so the negative slice gives the newest ones, still in the order
    // in which they were asked.
    return call.answer(AssistantHistory, { turns: turns.slice(-limit) });
  }),
  route("DELETE", `${root}/history`, (call) => {
    const { conversation } = placeOf(call);
    const turns = turnsOf(call.person);
    // The list itself is the stored state, so it is emptied and refilled rather than replaced. The
    // filter runs before the splice, so it still sees all turns.
    turns.splice(0, Infinity, ...turns.filter(({ channelId }) => channelId !== conversation.id));
    return call.done();
  }),
  route("DELETE", `${root}/history/:turnId`, (call) => {
    const turns = turnsOf(call.person);
    // `indexOf` compares by identity, so this relies on `pick` returning the very element of the
    // list and not a copy.
    turns.splice(turns.indexOf(call.pick(turns, "turnId")), 1);
    return call.done();
  }),
  route("POST", `${root}/questions`, async (call) => {
    const { company, person, user } = call;
    // The feature is checked before the body is read and before the stream opens, so a refusal is
    // not part of the stream.
    needAiFeature(call, "assistant.ask");
    const { conversation } = placeOf(call);
    const request = await call.body(AssistantQuestionRequest);
    // Taken before the stream starts, so `askedAt` does not include the pauses, while `createdAt`
    // is set when the answer is ready.
    const askedAt = company.now();
    const { origin } = new URL(call.http.req.url);
    // Makes and stores the turn in one step, so what the stream sends as its result is also what
    // the history returns later.
    const answer = () => {
      const turn = answerQuestion(company, user, conversation, request, askedAt, origin);
      turnsOf(person).push(turn);
      return turn;
    };
    return call.stream(AssistantStreamEvent, streamAnswer(company, person, request.question, answer));
  }),
  route("POST", `${root}/files/search`, async (call) => {
    const { company, user } = call;
    const { conversation } = placeOf(call);
    const { q, limit, ...reach } = await call.body(AssistantFileSearchRequest);
    // `reach` carries the scope and the two times, so a file search covers the same messages as a
    // question would. They are turned to newest first for `findInFiles`.
    const hits = readWithin(company, user, { conversation, ...reach })
      .toReversed()
      .map(({ conversation: { id, kind }, conversationName: displayName, message }) => ({
        conversation: { id, kind, displayName },
        message: toMessage(company, message, user),
      }));
    // A file name appears once, however often it was shared. The limit is applied after this, so
    // repeated names neither use up places nor make the list count as truncated.
    const results = distinctBy(
      findInFiles(company, call.person, hits, q).toReversed(),
      ({ attachment }) => attachment.fileName,
    );
    return call.answer(FileSearchResultList, {
      results: results.slice(0, limit),
      truncated: results.length > limit,
    });
  }),
];

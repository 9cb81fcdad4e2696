import * as z from "zod/mini";
import { generateAiWriting } from "../../api/ai/writing";
import { HttpError } from "../../api/request";
import type { AiWritingAction, AiWritingRequest } from "../../contracts/ai/writing";
import { maxMessageLength } from "../../contracts/fields";
import type { Message } from "../../contracts/messages";
import { type Composer, useComposer } from "../../conversation/composer/composer";
import { type ComposerPlace, getPlaceKey } from "../../conversation/composer/mounted-composers";
import type { Core } from "../../core/core";
import { FeatureState, useFeatureState } from "../../core/feature-state";
import { openThread } from "../../core/navigation/navigate";
import type { KnownText } from "../../language/texts";
import { readLeft, storeLeft } from "../../lib/left-words";
import { truncateText } from "../../lib/message-text";

/** The help with what is written at one place. */
interface Writing {
  readonly isOpen: boolean;
  /** Whether somebody has just asked for an answer: what they type next says how it is to be. */
  readonly isCalled: boolean;
  readonly instruction: string;
  readonly useContext: boolean;
  readonly length: AiWritingRequest["length"];
  /** The message that is to be answered. */
  readonly reference: Pick<Message, "id" | "createdAt"> | undefined;
  /** The text that a draft is being made from; none while there is nothing to wait for. */
  readonly pending: string | undefined;
  readonly error: string | undefined;
  /** The latest draft; the person decides what becomes of it. */
  readonly result: string;
  /** The text that it was made from. */
  readonly basis: string;
  /** The instruction that it, or the one on its way, follows. */
  readonly followed: string;
}

const untouched: Writing = {
  isOpen: false,
  isCalled: false,
  instruction: "",
  useContext: false,
  length: "normal",
  reference: undefined,
  pending: undefined,
  error: undefined,
  result: "",
  basis: "",
  followed: "",
};

const storageKey = ({ accountKey, organizationId }: Core) =>
  `pellora-ai-writing:${accountKey}:${organizationId}`;

/** What waits for the person's return. */
const LeftWriting = z.object({
  instruction: z.string(),
  useContext: z.boolean(),
  reference: z.optional(z.object({ id: z.string(), createdAt: z.string() })),
  result: z.string(),
  basis: z.string(),
  followed: z.string(),
});

/** It is kept as the text beside it is, also when the page goes or another team takes its place. */
function keepWriting(core: Core, key: string): void {
  const writing = writings.get(core)[key] ?? untouched;
  const { instruction, result } = writing;
  const isLeft = result !== "" || (instruction !== "" && instruction !== describeReply(core));
  storeLeft(storageKey(core), key, isLeft ? LeftWriting.parse(writing) : undefined);
}

/** By the place, so that a draft that comes late is there when the person comes back. */
const writings = new FeatureState<Readonly<Record<string, Writing | undefined>>>((core) =>
  Object.fromEntries(
    Object.entries(readLeft(storageKey(core), LeftWriting)).map(([key, { reference, ...left }]) => [
      key,
      { ...untouched, ...left, reference },
    ]),
  ),
);

export function getWriting({ core, place }: Composer): Writing {
  return writings.get(core)[getPlaceKey(place)] ?? untouched;
}

export function useWriting<Value>(select: (writing: Writing) => Value): Value {
  const key = getPlaceKey(useComposer().place);
  return useFeatureState(writings, (all) => select(all[key] ?? untouched));
}

function changeAt(core: Core, key: string, change: Partial<Writing>): void {
  writings.patch(core, (all) => ({ [key]: { ...(all[key] ?? untouched), ...change } }));
  if (change.instruction !== undefined || change.result !== undefined) keepWriting(core, key);
}

export function changeWriting({ core, place }: Composer, change: Partial<Writing>): void {
  changeAt(core, getPlaceKey(place), change);
}

/** What has gone wrong by now has been read. What fails later is there when the person comes back. */
export function closeWriting(composer: Composer): void {
  changeWriting(composer, { isOpen: false, isCalled: false, error: undefined });
}

const requestName = (key: string) => `ai writing ${key}`;

/** What is asked for until the person says how they want their answer. */
export const describeReply = ({ t }: Core) => t("이 메시지에 답변할 자연스러운 업무 메시지를 작성해줘");

/**
 * Opens the message's thread, ready to have an answer written there. Whoever comes back to one goes on with it; a draft for
 * another message comes no more.
 */
export function startAiReply(core: Core, message: Message): void {
  const key = message.rootMessageId ?? message.id;
  const { isOpen, length, reference, instruction } = writings.get(core)[key] ?? untouched;
  if (reference?.id === message.id) changeAt(core, key, { instruction: instruction || describeReply(core) });
  else {
    core.guards.bump(requestName(key));
    changeAt(core, key, {
      ...untouched,
      isOpen,
      length,
      instruction: describeReply(core),
      useContext: true,
      reference: message,
    });
  }
  openThread(core, message);
  // Its own field takes the focus first: what is typed there goes to everybody.
  queueMicrotask(() => changeAt(core, key, { isOpen: true, isCalled: true }));
}

function forgetReply(core: Core, key: string): void {
  core.guards.bump(requestName(key));
  changeAt(core, key, untouched);
}

const isWritten = (text = "") => text.trim() !== "";

/** Called as a message goes out: what was asked for it is not for the next one. A draft of no text waits for its own. */
export function endWriting(core: Core, place: ComposerPlace): void {
  const key = getPlaceKey(place);
  const { isOpen, reference, pending, error, result, basis, instruction, followed } =
    writings.get(core)[key] ?? untouched;
  if (error) changeAt(core, key, { error: undefined });
  // What is made from the text that goes out is of no use any more, whether it has come or not.
  if (isWritten(pending)) {
    core.guards.bump(requestName(key));
    changeAt(core, key, { pending: undefined });
  }
  if (isWritten(basis)) changeAt(core, key, { result: "", basis: "" });
  // What goes out before a draft of no text is a quick note.
  const isAwaited = pending !== undefined && !isWritten(pending);
  const isOffered = result !== "" && !isWritten(basis);
  const isFollowed = instruction !== "" && instruction === followed;
  if (isFollowed && !isAwaited && !isOffered) changeAt(core, key, { instruction: "" });
  if (!reference || isAwaited) return;
  forgetReply(core, key);
  if (isOpen && isOffered) changeAt(core, key, { isOpen, result });
}

/** Called as its thread closes: an answer for which nobody has asked yet was not wanted. */
export function leaveAiReply({ core, place }: Composer): void {
  const key = getPlaceKey(place);
  const { reference, pending, result, instruction } = writings.get(core)[key] ?? untouched;
  const isAsked = pending !== undefined || result !== "" || instruction !== describeReply(core);
  if (reference && !isAsked) forgetReply(core, key);
}

/** Has a draft written. It replaces the last one only when it has come. */
export async function requestDraft(composer: Composer, action: AiWritingAction): Promise<void> {
  const { core, t, place } = composer;
  const { pending, instruction, useContext, length, reference } = getWriting(composer);
  const { text } = composer.state.content;
  if (pending !== undefined) return;
  if (text.trim() === "" && instruction.trim() === "") {
    changeWriting(composer, { error: t("작성할 내용이나 AI에게 요청할 내용을 입력해 주세요.") });
    return;
  }
  const guard = core.guards.latest(requestName(getPlaceKey(place)));
  const change = (next: Partial<Writing>) => guard.apply(() => changeWriting(composer, next));
  change({ pending: text, followed: instruction, error: undefined });
  const request = { action, text, instruction: instruction.trim(), useContext, length };
  const answered = reference && {
    referenceMessageId: reference.id,
    referenceMessageCreatedAt: reference.createdAt,
  };
  try {
    const { text: result } = await generateAiWriting(place.id, { ...request, ...answered }, guard.signal);
    change({ result, basis: text });
  } catch (failure) {
    change({ error: t(describeFailure(failure)), followed: "" });
  }
  change({ pending: undefined });
}

function describeFailure(failure: unknown): KnownText {
  const status = failure instanceof HttpError ? failure.status : undefined;
  if (status === 429) return "AI 요청이 많습니다. 잠시 후 다시 시도해 주세요.";
  if (status === 403) return "관리자가 AI 글쓰기를 비활성화했습니다.";
  return "AI 초안을 만들지 못했습니다. 다시 시도해 주세요.";
}

/** Takes the draft over into the text, as a change that can be undone. Only the person sends it. */
export function applyDraft(composer: Composer, way: "insert" | "replace"): void {
  const { result, basis } = getWriting(composer);
  const { text } = composer.state.content;
  const { selectionStart = text.length, selectionEnd = text.length } = composer.box ?? {};
  const [before, after] =
    way === "insert" ? [text.slice(0, selectionStart), text.slice(selectionEnd)] : splitAt(text, basis);
  const next = truncateText(before + result + after, maxMessageLength);
  changeWriting(composer, { isOpen: false, result: "", error: undefined });
  // Whoever has written on since goes on behind those words.
  const caret = way === "insert" ? before.length + result.length : next.length;
  composer.edit(next, Math.min(caret, next.length));
}

/** What stands around the words that a draft was made from: whatever the person has written since stays. */
function splitAt(text: string, basis: string): [before: string, after: string] {
  if (text.trim() === "") return ["", ""];
  const start = basis.trim() === "" ? -1 : text.indexOf(basis);
  if (start === -1) return [`${text}\n\n`, ""];
  return [text.slice(0, start), text.slice(start + basis.length)];
}

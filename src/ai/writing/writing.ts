import { generateAiWriting } from "../../api/ai/writing";
import { HttpError } from "../../api/request";
import type { AiWritingAction, AiWritingRequest } from "../../contracts/ai/writing";
import { maxMessageLength } from "../../contracts/fields";
import type { Message } from "../../contracts/messages";
import { type Composer, useComposer } from "../../conversation/composer/composer";
import { getPlaceKey } from "../../conversation/composer/mounted-composers";
import type { Core } from "../../core/core";
import { FeatureState, useFeatureState } from "../../core/feature-state";
import { openThread } from "../../core/navigation/navigate";
import type { KnownText } from "../../language/texts";
import { truncateText } from "../../lib/message-text";

/** The help with what is written at one place. */
interface Writing {
  readonly isOpen: boolean;
  readonly instruction: string;
  readonly useContext: boolean;
  readonly length: AiWritingRequest["length"];
  /** The message that is to be answered. */
  readonly reference: Pick<Message, "id" | "createdAt"> | undefined;
  readonly busy: boolean;
  readonly error: string | undefined;
  /** The latest draft; the person decides what becomes of it. */
  readonly result: string;
}

const untouched: Writing = {
  isOpen: false,
  instruction: "",
  useContext: false,
  length: "normal",
  reference: undefined,
  busy: false,
  error: undefined,
  result: "",
};

/** By the place, so that a draft that comes late is there when the person comes back. */
const writings = new FeatureState<Readonly<Record<string, Writing | undefined>>>(() => ({}));

function getWriting({ core, place }: Composer): Writing {
  return writings.get(core)[getPlaceKey(place)] ?? untouched;
}

export function useWriting<Value>(select: (writing: Writing) => Value): Value {
  const key = getPlaceKey(useComposer().place);
  return useFeatureState(writings, (all) => select(all[key] ?? untouched));
}

function changeAt(core: Core, key: string, change: Partial<Writing>): void {
  writings.patch(core, (all) => ({ [key]: { ...(all[key] ?? untouched), ...change } }));
}

export function changeWriting({ core, place }: Composer, change: Partial<Writing>): void {
  changeAt(core, getPlaceKey(place), change);
}

/** Opens the message's thread, ready to have an answer written there. */
export function startAiReply(core: Core, message: Message): void {
  changeAt(core, message.rootMessageId ?? message.id, {
    isOpen: true,
    instruction: core.t("이 메시지에 답변할 자연스러운 업무 메시지를 작성해줘"),
    useContext: true,
    reference: message,
    error: undefined,
    result: "",
  });
  openThread(core, message);
}

/** Has a draft written. It replaces the last one only when it has come. */
export async function requestDraft(composer: Composer, action: AiWritingAction): Promise<void> {
  const { t, place } = composer;
  const { busy, instruction, useContext, length, reference } = getWriting(composer);
  const { text } = composer.state.content;
  if (busy) return;
  if (text.trim() === "" && instruction.trim() === "") {
    changeWriting(composer, { error: t("작성할 내용이나 AI에게 요청할 내용을 입력해 주세요.") });
    return;
  }
  changeWriting(composer, { busy: true, error: undefined });
  const request = { action, text, instruction: instruction.trim(), useContext, length };
  const answered = reference && {
    referenceMessageId: reference.id,
    referenceMessageCreatedAt: reference.createdAt,
  };
  try {
    const { text: result } = await generateAiWriting(place.id, { ...request, ...answered });
    changeWriting(composer, { result });
  } catch (failure) {
    changeWriting(composer, { error: t(describeFailure(failure)) });
  }
  changeWriting(composer, { busy: false });
}

function describeFailure(failure: unknown): KnownText {
  const status = failure instanceof HttpError ? failure.status : undefined;
  if (status === 429) return "AI 요청이 많습니다. 잠시 후 다시 시도해 주세요.";
  if (status === 403) return "관리자가 AI 글쓰기를 비활성화했습니다.";
  return "AI 초안을 만들지 못했습니다. 다시 시도해 주세요.";
}

/** Takes the draft over into the text, as a change that can be undone. Only the person sends it. */
export function applyDraft(composer: Composer, way: "insert" | "replace"): void {
  const { result } = getWriting(composer);
  const { text } = composer.state.content;
  const start = way === "replace" ? 0 : (composer.box?.selectionStart ?? text.length);
  const end = way === "replace" ? text.length : (composer.box?.selectionEnd ?? text.length);
  const next = truncateText(text.slice(0, start) + result + text.slice(end), maxMessageLength);
  changeWriting(composer, { isOpen: false, result: "", error: undefined });
  composer.edit(next, Math.min(start + result.length, next.length));
}

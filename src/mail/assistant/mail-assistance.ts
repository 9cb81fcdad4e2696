import * as z from "zod/mini";
import { mailApi } from "../../api/mail";
import type { MailAiRequest, MailAiResult, MailMessage } from "../../contracts/mail";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { readLeft, storeLeft } from "../../lib/left-words";
import { mailErrorText } from "../mail-error-text";

export type MailAiAction = MailAiRequest["action"];

export interface MailAiOutcome extends MailAiResult {
  readonly action: MailAiAction;
  /** What was asked with it. */
  readonly instruction: string | undefined;
  /** The mail that was read: the person may have opened another one since. */
  readonly message: MailMessage;
}

interface MailAssistance {
  /** What the person wants to know, or to have in an answer, by the conversation that they write it about. */
  readonly instructions: Readonly<Record<string, string>>;
  /** Chosen for translations; none while it is the person's own. */
  readonly language: MailAiRequest["language"] | undefined;
  /** The mail that was asked about last. */
  readonly asked: MailMessage | undefined;
  readonly isPending: boolean;
  readonly error: string | undefined;
  readonly result: MailAiOutcome | undefined;
}

const nothingAsked = { asked: undefined, isPending: false, error: undefined, result: undefined };

const storageKey = ({ accountKey }: Core) => `pellora:mail-instructions:${accountKey}`;

/** It stays while the panel is closed: on a phone that covers the very mail that it is about. */
export const mailAssistance = new FeatureState<MailAssistance>((core) => ({
  instructions: readLeft(storageKey(core), z.string()),
  language: undefined,
  ...nothingAsked,
}));

type WithConversation = Pick<MailMessage, "accountId" | "threadId">;

const keyOf = ({ accountId, threadId }: WithConversation) => `${accountId} ${threadId}`;

export const getInstruction = ({ instructions }: MailAssistance, mail: WithConversation): string =>
  instructions[keyOf(mail)] ?? "";

/** What is written here is there on the next page, too. */
export function writeInstruction(core: Core, mail: WithConversation, text: string): void {
  const { [keyOf(mail)]: _, ...others } = mailAssistance.get(core).instructions;
  const instructions = text === "" ? others : { ...others, [keyOf(mail)]: text };
  mailAssistance.patch(core, { instructions });
  storeLeft(storageKey(core), keyOf(mail), text || undefined);
}

const guardName = "mail assistance";

/** Has the assistant read a mail, one request at a time; what was stopped or left never shows. */
export async function askAboutMail(core: Core, message: MailMessage, request: MailAiRequest): Promise<void> {
  if (mailAssistance.get(core).isPending) return;
  const guard = core.guards.latest(guardName);
  const change = (next: Partial<MailAssistance>) => guard.apply(() => mailAssistance.patch(core, next));
  change({ isPending: true, asked: message, error: undefined });
  const { action, instruction } = request;
  try {
    const answer = await mailApi.assist(message.id, request, guard.signal);
    if (answer.sourceId === message.id) change({ result: { ...answer, action, instruction, message } });
    else change({ error: core.t("다른 메일에 대한 결과가 와서 표시하지 않았습니다. 다시 시도해 주세요.") });
  } catch (failure) {
    change({ error: mailErrorText(failure, core.language) });
  }
  change({ isPending: false });
}

export function stopAsking(core: Core): void {
  core.guards.bump(guardName);
  mailAssistance.patch(core, { isPending: false });
}

/** Begins anew once an answer has been made of what was said of a mail. What was not yet asked waits for its return. */
export function endMailAssistance(core: Core): void {
  stopAsking(core);
  forgetAnsweredWords(core, undefined);
  mailAssistance.patch(core, { language: undefined, ...nothingAsked });
}

/** Lets the words go that were answered for another mail than this one: those that were not yet asked stay. */
export function forgetAnsweredWords(core: Core, messageId: string | undefined): void {
  const state = mailAssistance.get(core);
  const { result } = state;
  if (result === undefined || result.message.id === messageId) return;
  if (getInstruction(state, result.message) === result.instruction)
    writeInstruction(core, result.message, "");
}

/** Begins with a mail that was opened or chosen: what was said of another is not for this one. */
export function resumeMailAssistance(core: Core, messageId: string | undefined): void {
  if (mailAssistance.get(core).asked?.id === messageId) return;
  forgetAnsweredWords(core, messageId);
  stopAsking(core);
  mailAssistance.patch(core, nothingAsked);
}

/*
 * Turns what stands before the caret into a question to the server, and the answer into the list
 * in the composer's state. suggestNames watches the store; its follow compares the new question
 * with the last one, drops the old request and starts ask after a pause. While an answer is
 * awaited, isSuggesting lets an Enter be kept in earlyEnters, and ask then hands the answer to
 * answerEarlyEnters instead of showing it. The remaining functions move the active index and put
 * the chosen option into the text.
 */
import { listMentionCandidates } from "../../../api/mentions";
import { listSlashCommandSuggestions } from "../../../api/slash-commands";
import { findChannel } from "../../../core/team/team";
import { isNamed } from "../../../lib/find-meant";
import { wrapIndex } from "../../../lib/list-moves";
import { isBlockedMemberCommand } from "../../slash-commands/member-commands";
import type { Composer } from "../composer";
import type { ComposerState, Suggestions } from "../composer-state";
import { loadActing } from "../load-acting";
import { isStillMeant } from "./early-enter";
import { findMentionQuery, findSlashCommandQuery } from "./queries";

const delayMs = 120;

interface Question {
  kind: Suggestions["kind"];
  query: string;
  /** Where it stands: two colleagues in a row may have the same surname. */
  start: number;
}

/**
 * Two missing questions are the same as well, so follow stops early while plain text is being
 * written.
 */
const isSame = (one: Question | undefined, other: Question | undefined) =>
  one?.kind === other?.kind && one?.query === other?.query && one?.start === other?.start;

function readQuestion({ content, caret, editing, earlyEnters }: ComposerState): Question | undefined {
  // Enter asks what it was pressed behind, however much has been written since.
  const text = earlyEnters?.before[0]?.trimEnd() ?? content.text.slice(0, caret);
  const mention = findMentionQuery(text, text.length);
  if (mention) return { kind: "mentions", query: mention.query, start: mention.start };
  const command = editing ? undefined : findSlashCommandQuery(text, text.length);
  return command && { kind: "commands", query: command.query, start: 0 };
}

/** Asks the server while the person types, and closes the list when they have gone on. Returns the way to stop. */
export function suggestNames(composer: Composer): () => void {
  let asked: Question | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let request: AbortController | undefined;

  function stopAsking() {
    clearTimeout(timer);
    request?.abort();
    asked = undefined;
    composer.patch({ isSuggesting: false });
  }

  function follow() {
    const { suggestions, mentionError, earlyEnters, content } = composer.state;
    const isMeant = earlyEnters !== undefined && isStillMeant(earlyEnters, content.text);
    // Has to come before readQuestion, which would otherwise go on asking for an Enter that is no
    // longer meant.
    if (earlyEnters && !isMeant) composer.patch({ earlyEnters: undefined });
    const question = readQuestion(composer.state);
    if (question?.kind !== "mentions" && mentionError !== undefined)
      composer.patch({ mentionError: undefined });
    // Behind a kept Enter the question remains the one it was pressed behind, so writing on
    // neither starts the delay again nor aborts the request.
    if (isSame(question, asked)) return;
    // Whoever has pasted a name, or put the caret behind one, chooses nothing.
    const isTyped = question && (isMeant || asked?.kind === question.kind || question.query.length < 2);
    // This clears `asked`, so isTyped has to be worked out before it.
    stopAsking();
    asked = question;
    // A list of the same kind stays until the new answer comes, but without an active option:
    // completeWith then looks at index -1 and finds nothing, so no outdated option is picked.
    const isKept = suggestions !== undefined && suggestions.kind === question?.kind;
    composer.patch({
      suggestions: isKept ? { ...suggestions, active: undefined } : undefined,
      isSuggesting: isTyped === true,
    });
    if (question === undefined) return;
    timer = setTimeout(() => {
      request = new AbortController();
      void ask(composer, question, request.signal);
    }, delayMs);
  }

  // follow patches the store itself. Those patches touch neither text, caret nor editing, so they
  // do not call it again.
  const unsubscribe = composer.store.subscribe(({ content, caret, editing }, before) => {
    if (content.text !== before.content.text || caret !== before.caret || editing !== before.editing)
      follow();
  });
  return () => {
    // Whoever has chosen a name and sent it waits for neither.
    const { earlyEnters, editing } = composer.state;
    // Subscription, timer and request live on here, so that the kept Enters can still be answered
    // after the person has left.
    if (earlyEnters && !editing && asked?.kind === "mentions") return;
    unsubscribe();
    stopAsking();
    composer.patch({ earlyEnters: undefined });
  };
}

async function ask(composer: Composer, { kind, query }: Question, signal: AbortSignal): Promise<void> {
  const suggestions = await find(composer, kind, query, signal).catch(() => undefined);
  const acting = composer.state.earlyEnters && (await loadActing().catch(() => undefined));
  // Checked behind both waits, as the person may have typed on during either. Nothing below waits,
  // so the question stays the current one to the end.
  if (signal.aborted) return;
  const { earlyEnters } = composer.state;
  // A command needs no list to be run.
  const canAnswer = acting !== undefined && (suggestions !== undefined || kind === "commands");
  composer.patch({
    isSuggesting: false,
    suggestions: earlyEnters ? undefined : suggestions,
    earlyEnters: canAnswer ? earlyEnters : undefined,
  });
  if (kind === "mentions") {
    // With a kept Enter, a failure to load the acting code counts as a failure too, since the
    // Enter cannot be answered.
    const isFound = earlyEnters ? canAnswer : suggestions !== undefined;
    composer.patch({ mentionError: isFound ? undefined : composer.t("멘션 대상을 불러오지 못했습니다.") });
  }
  if (canAnswer) acting.answerEarlyEnters(composer, suggestions, query);
}

/** What the query may mean. One that is called so is active, else the first. */
async function find(
  { core, place }: Composer,
  kind: Suggestions["kind"],
  query: string,
  signal: AbortSignal,
): Promise<Suggestions> {
  if (kind === "mentions") {
    const options = await listMentionCandidates(place.id, query, signal);
    const called = options.findIndex(({ mentionName }) => isNamed(mentionName, query));
    // findIndex gives -1 where no name fits in full, and this makes it 0, the first option. In an
    // empty list, 0 points at nothing.
    return { kind, options, active: Math.max(called, 0) };
  }
  const commands = await listSlashCommandSuggestions(place.id, query, signal);
  const channel = findChannel(core.state.team.bootstrap, place.id);
  const options = commands.filter(
    ({ builtIn, trigger }) => !builtIn || !isBlockedMemberCommand(`/${trigger}`, channel?.canManageMembers),
  );
  const called = options.findIndex(({ trigger }) => isNamed(trigger, query));
  return { kind, options, active: Math.max(called, 0) };
}

export function activateSuggestion(composer: Composer, active: number): void {
  const { suggestions } = composer.state;
  if (suggestions && suggestions.active !== active) {
    composer.patch({ suggestions: { ...suggestions, active } });
  }
}

export function moveActiveSuggestion(composer: Composer, step: 1 | -1): void {
  const { suggestions } = composer.state;
  if (!suggestions) return;
  // With no active option, a step down starts at -1 and reaches 0, while a step up starts at 0 and
  // wraps to the last one.
  const from = suggestions.active ?? (step === 1 ? -1 : 0);
  activateSuggestion(composer, wrapIndex(from, step, suggestions.options.length));
}

/** What stands before the caret with the active option in place of what was typed of it. */
export function completeWith(
  composer: Composer,
  { active = -1, ...list }: Suggestions,
  before: string,
): string | undefined {
  if (list.kind === "commands") {
    const command = list.options[active];
    return command && findSlashCommandQuery(before, before.length) && `/${command.trigger} `;
  }
  const candidate = list.options[active];
  if (candidate?.kind === "channel" && !candidate.canUse) {
    composer.patch({ mentionError: composer.t("이 전체 멘션을 사용할 권한이 없습니다.") });
    return undefined;
  }
  const query = findMentionQuery(before, before.length);
  return candidate && query && `${before.slice(0, query.start)}@${candidate.mentionName} `;
}

export function pickActiveSuggestion(composer: Composer): void {
  const { suggestions, content, caret } = composer.state;
  const before = suggestions && completeWith(composer, suggestions, content.text.slice(0, caret));
  // Nothing is changed where there is no list, no active option or a mention that may not be used;
  // the list stays open.
  if (before === undefined) return;
  composer.patch({ suggestions: undefined });
  composer.edit(before + content.text.slice(caret), before.length);
}

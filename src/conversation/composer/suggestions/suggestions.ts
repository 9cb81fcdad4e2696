import { listMentionCandidates } from "../../../api/mentions";
import { listSlashCommandSuggestions } from "../../../api/slash-commands";
import type { MentionCandidate } from "../../../contracts/mentions";
import type { SlashCommandInfo } from "../../../contracts/slash-commands";
import { findChannel } from "../../../core/team/team";
import { wrapIndex } from "../../../lib/list-order";
import { isBlockedMemberCommand } from "../../slash-commands/member-commands";
import type { Composer } from "../composer";
import type { ComposerState, Suggestions } from "../composer-state";
import { findMentionQuery, findSlashCommandQuery } from "./queries";

const delayMs = 120;

interface Question {
  kind: Suggestions["kind"];
  query: string;
}

function readQuestion({ content, caret, editing }: ComposerState): Question | undefined {
  const mention = findMentionQuery(content.text, caret);
  if (mention) return { kind: "mentions", query: mention.query };
  const command = editing ? undefined : findSlashCommandQuery(content.text, caret);
  return command && { kind: "commands", query: command.query };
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
  }

  function follow() {
    const question = readQuestion(composer.state);
    const { suggestions, mentionError } = composer.state;
    if (question?.kind !== "mentions" && mentionError !== undefined)
      composer.patch({ mentionError: undefined });
    if (question?.kind === asked?.kind && question?.query === asked?.query) return;
    stopAsking();
    asked = question;
    if (suggestions && suggestions.kind !== question?.kind) composer.patch({ suggestions: undefined });
    if (question === undefined) return;
    timer = setTimeout(() => {
      request = new AbortController();
      void ask(composer, question, request.signal);
    }, delayMs);
  }

  const unsubscribe = composer.store.subscribe(({ content, caret, editing }, before) => {
    if (content.text !== before.content.text || caret !== before.caret || editing !== before.editing)
      follow();
  });
  return () => {
    unsubscribe();
    stopAsking();
  };
}

async function ask(composer: Composer, { kind, query }: Question, signal: AbortSignal): Promise<void> {
  const { core, place } = composer;
  try {
    if (kind === "mentions") {
      const options = await listMentionCandidates(place.id, query, signal);
      if (!signal.aborted)
        composer.patch({ suggestions: { kind, options, active: 0 }, mentionError: undefined });
    } else {
      const commands = await listSlashCommandSuggestions(place.id, query, signal);
      const channel = findChannel(core.state.team.bootstrap, place.id);
      const options = commands.filter(
        ({ builtIn, trigger }) =>
          !builtIn || !isBlockedMemberCommand(`/${trigger}`, channel?.canManageMembers),
      );
      if (!signal.aborted) composer.patch({ suggestions: { kind, options, active: 0 } });
    }
  } catch {
    if (signal.aborted) return;
    composer.patch({ suggestions: undefined });
    if (kind === "mentions") {
      composer.patch({ mentionError: composer.t("멘션 대상을 불러오지 못했습니다.") });
    }
  }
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
  activateSuggestion(composer, wrapIndex(suggestions.active, step, suggestions.options.length));
}

function pickMentionCandidate(composer: Composer, candidate: MentionCandidate): void {
  if (candidate.kind === "channel" && !candidate.canUse) {
    composer.patch({ mentionError: composer.t("이 전체 멘션을 사용할 권한이 없습니다.") });
    return;
  }
  const { content, caret } = composer.state;
  const query = findMentionQuery(content.text, caret);
  if (!query) return;
  putIn(composer, `${content.text.slice(0, query.start)}@${candidate.mentionName} `, caret);
}

function pickSlashCommand(composer: Composer, { trigger }: SlashCommandInfo): void {
  const { content, caret } = composer.state;
  if (findSlashCommandQuery(content.text, caret)) putIn(composer, `/${trigger} `, caret);
}

/** Puts what is meant before the caret in place of all that stood there. */
function putIn(composer: Composer, before: string, caret: number): void {
  composer.patch({ suggestions: undefined });
  composer.edit(before + composer.state.content.text.slice(caret), before.length);
}

export function pickActiveSuggestion(composer: Composer): void {
  const { suggestions } = composer.state;
  if (suggestions?.kind === "mentions") {
    const candidate = suggestions.options[suggestions.active];
    if (candidate) pickMentionCandidate(composer, candidate);
  } else if (suggestions) {
    const command = suggestions.options[suggestions.active];
    if (command) pickSlashCommand(composer, command);
  }
}

/*
 * Watches the composer's text and caret, works out whether a mention or a slash command is being
 * typed, and fetches matching suggestions after a short delay. The finder writes the list into the
 * composer's state, where the exported functions move the active entry and put the chosen one into
 * the text. A pick reads the text at the caret again instead of relying on the query that produced
 * the list. A new question cancels the one before it, so late answers do not replace newer ones.
 */
import { listMentionCandidates } from "../../api/mentions";
import { listSlashCommandSuggestions } from "../../api/slash-commands";
import type { MentionCandidate } from "../../contracts/mentions";
import type { SlashCommandInfo } from "../../contracts/slash-commands";
import { wrapIndex } from "../../lib/list-order";
import type { Composer } from "./composer";
import { channelMentionRefused, type Suggestions } from "./content";
import { findMentionQuery, findSlashCommandQuery, isBlockedMemberCommand } from "./queries";

/**
 * A question is sent only if it stands this long; typing on within that time replaces it.
 */
const delayMs = 120;

interface Question {
  kind: Suggestions["kind"];
  query: string;
}

/** Asks the server while the person types, and closes the list when they have gone on. */
export class SuggestionFinder {
  readonly #composer: Composer;
  /**
   * Stays set after the answer has come, so the same question is not asked twice in a row.
   */
  #asked: Question | undefined;
  #timer: ReturnType<typeof setTimeout> | undefined;
  #request: AbortController | undefined;

  constructor(composer: Composer) {
    this.#composer = composer;
    // Reacts only to text, caret and edit changes. The finder's own patches of suggestions and
    // errors change none of these, so they do not set it off again.
    composer.store.subscribe(({ content, caret, editing }, before) => {
      if (content.text !== before.content.text || caret !== before.caret || editing !== before.editing) {
        this.#follow();
      }
    });
  }

  stop(): void {
    clearTimeout(this.#timer);
    this.#request?.abort();
    // Forgetting the question lets the same one be asked again later.
    this.#asked = undefined;
  }

  #follow(): void {
    const question = this.#readQuestion();
    // An error about mentions makes no sense once the caret is no longer in one.
    if (question?.kind !== "mentions" && this.#composer.state.mentionError !== undefined) {
      this.#composer.patch({ mentionError: undefined });
    }
    // Also returns when there was no question and there still is none.
    if (question?.kind === this.#asked?.kind && question?.query === this.#asked?.query) return;
    this.stop();
    this.#asked = question;
    const { suggestions } = this.#composer.state;
    if (suggestions && suggestions.kind !== question?.kind) this.#composer.patch({ suggestions: undefined });
    if (question) this.#timer = setTimeout(() => this.#ask(question), delayMs);
  }

  #readQuestion(): Question | undefined {
    const { content, caret, editing } = this.#composer.state;
    const mention = findMentionQuery(content.text, caret);
    if (mention) return { kind: "mentions", query: mention.query };
    // An edit offers no commands, since a leading slash is plain text there.
    const command = editing ? undefined : findSlashCommandQuery(content.text, caret);
    return command && { kind: "commands", query: command.query };
  }

  async #ask({ kind, query }: Question): Promise<void> {
    const { conversationId, canManageChannelMembers } = this.#composer.props;
    this.#request = new AbortController();
    // Kept locally, because #request may already belong to a newer question after the await.
    const { signal } = this.#request;
    try {
      if (kind === "mentions") {
        const options = await listMentionCandidates(conversationId, query, signal);
        if (!signal.aborted)
          this.#composer.patch({ suggestions: { kind, options, active: 0 }, mentionError: undefined });
      } else {
        const commands = await listSlashCommandSuggestions(conversationId, query, signal);
        // Hides built-in member commands from those who may not manage members; commands that are
        // not built in stay, whatever their trigger.
        const options = commands.filter(
          ({ builtIn, trigger }) =>
            !builtIn || !isBlockedMemberCommand(`/${trigger}`, canManageChannelMembers),
        );
        if (!signal.aborted) this.#composer.patch({ suggestions: { kind, options, active: 0 } });
      }
    } catch {
      // A cancelled request is no failure, and the state now belongs to whatever came after it.
      if (signal.aborted) return;
      this.#composer.patch({ suggestions: undefined });
      if (kind === "mentions")
        this.#composer.patch({ mentionError: this.#composer.t("멘션 대상을 불러오지 못했습니다.") });
    }
  }
}

export function activateSuggestion(composer: Composer, active: number): void {
  const { suggestions } = composer.state;
  // Skips the patch when nothing changes, which spares subscribers an update.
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
  // A refused channel mention leaves the text as it is and only shows the reason.
  if (candidate.kind === "channel" && !candidate.canUse) {
    composer.patch({ mentionError: composer.t(channelMentionRefused) });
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
  // Closes the list before the text changes; what follows the caret is kept.
  composer.patch({ suggestions: undefined });
  composer.edit(before + composer.state.content.text.slice(caret), before.length);
}

export function pickActiveSuggestion(composer: Composer): void {
  const { suggestions } = composer.state;
  if (suggestions?.kind === "mentions") {
    const candidate = suggestions.options[suggestions.active];
    // An empty list has no active candidate, so nothing happens.
    if (candidate) pickMentionCandidate(composer, candidate);
  } else if (suggestions) {
    const command = suggestions.options[suggestions.active];
    if (command) pickSlashCommand(composer, command);
  }
}

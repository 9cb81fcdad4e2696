/** A name being typed after an at sign; the positions count the units of the text field. */
export interface MentionQuery {
  start: number;
  end: number;
  query: string;
}

export interface SlashCommandQuery {
  end: number;
  query: string;
}

const mentionPattern = /(?:^|[\s([{>"'])@([\p{L}\p{N}_.-]{0,80})$/u;
// 80 letters may take two units each; the at sign and the character before it come on top.
const mentionReach = 163;

/** The mention being typed at the caret. */
export function findMentionQuery(text: string, caret: number): MentionQuery | undefined {
  const query = mentionPattern.exec(text.slice(Math.max(0, caret - mentionReach), caret))?.[1];
  return query === undefined ? undefined : { start: caret - query.length - 1, end: caret, query };
}

/** The command being typed at the caret: nothing may stand before it. */
export function findSlashCommandQuery(text: string, caret: number): SlashCommandQuery | undefined {
  const query = /^\/([\p{L}\p{N}_-]{0,32})$/u.exec(text.slice(0, caret))?.[1];
  return query === undefined ? undefined : { end: caret, query: query.toLowerCase() };
}

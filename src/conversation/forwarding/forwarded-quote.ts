import { maxMessageLength } from "../../contracts/fields";
import { findCodeSpans } from "../../contracts/mention-names";
import { truncateText } from "../../lib/message-text";

function escapeAll(text: string): string {
  return text.replaceAll("@", "\\@");
}

// A backslash would break a web address. One that holds a mention all the same is rather broken.
function escapeProse(text: string): string {
  return text.replace(/https?:\/\/[^\s<]+|@/gi, (match) =>
    match === "@" ? "\\@" : match.replace(/([([{>"'])@/g, "$1\\@"),
  );
}

/** Keeps the mentions of a text from notifying anyone again, and leaves code as it was written. */
function silenceMentions(text: string): string {
  let silenced = "";
  let position = 0;
  for (const [start, end] of [...findCodeSpans(text)].sort(([a], [b]) => a - b)) {
    if (start < position) continue;
    silenced += escapeProse(text.slice(position, start)) + text.slice(start, end);
    position = end;
  }
  return silenced + escapeProse(text.slice(position));
}

function quote(text: string): string {
  return text
    .split(/\r\n?|\n/)
    .map((line) => `> ${line || " "}`)
    .join("\n");
}

/** The text of a message that forwards another: its text as a quote that notifies nobody, then a link to it. */
export function buildForwardedQuote(text: string, link: string, label: string): string {
  const suffix = `\n\n[${label}](${link})`;
  const room = Math.max(1, maxMessageLength - suffix.length);
  const whole = quote(silenceMentions(text));
  // A cut may open a stretch of code, and its mentions with it.
  const quoted = whole.length <= room ? whole : `${truncateText(quote(escapeAll(text)), room - 1)}…`;
  return truncateText(quoted + suffix, maxMessageLength);
}

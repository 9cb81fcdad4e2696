/*
 * Makes up earlier talk by drawing whole exchanges until there are enough lines. An exchange is
 * split at "|" into parts, each with a role, a text and perhaps a file in square brackets.
 */
import type { Chance } from "../../../seed/chance";
import { isFileName } from "../../../seed/files";
import { fillIn } from "../../../seed/words";
import type { Line } from "./line";
import { exchanges } from "./small-talk";

const reactions = ["👍", "❤️", "😂", "🙏", "👀", "🎉"];

/** Makes so many lines of everyday talk between these people. */
export function talkOfDaysBefore(count: number, people: readonly string[], chance: Chance): Line[] {
  const lines: Line[] = [];
  while (lines.length < count) {
    const chosen = new Map<string, string>();
    const speakers = new Map<string, string>();
    for (const part of chance.pick(exchanges).split("|")) {
      const [role = "", ...rest] = part.split(" ");
      // A role longer than one character is a person's key already. A single letter stands for
      // somebody drawn at random, who keeps it for the rest of the exchange.
      let speaker = role.length > 1 ? role : speakers.get(role);
      while (!speaker) {
        const candidate = chance.pick(people);
        // Two letters never share a person, so there must be more people than letters in an
        // exchange, or the draw would not end.
        if (![...speakers.values()].includes(candidate)) speaker = candidate;
      }
      speakers.set(role, speaker);
      // "Look [lunch]" gives the text "Look" and the file "lunch"; without brackets the file is
      // undefined.
      const [, text = "", file] = /^(.*?)(?: \[([\w-]+)\])?$/.exec(rest.join(" ")) ?? [];
      const isLiked = chance.next() < 0.12;
      lines.push([
        speaker,
        fillIn(text, chance, chosen),
        {
          ...(isLiked && { reactions: { [chance.pick(reactions)]: chance.pick(people) } }),
          ...(isFileName(file) && { files: [file] }),
        },
      ]);
    }
  }
  // The last exchange may overshoot the count. Cutting at the front keeps its ending whole.
  return lines.slice(-count);
}

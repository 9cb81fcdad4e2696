/*
 * Turns the text of a result message into data, or gives `undefined` where the layout does not
 * fit. The title in the first line selects the kind of game, and the kind selects how the
 * following lines are read. Lists of teams and places must be readable to the last line, while for
 * winners only the two lines after the title are looked at. Fortune cookies have a parser of their
 * own, as their title is not among `kindsByTitle`.
 */
import type { FortuneCookieResult } from "../../contracts/mini-games";

// The server posts what a game came to as an ordinary message in a fixed layout, which is read back here.

interface WinnerResult {
  kind: "ladder" | "winner_picker" | "wheel";
  title: string;
  winners: string[];
  participants: string[];
}

interface TeamResult {
  kind: "team_split";
  title: string;
  teams: { name: string; members: string[] }[];
}

interface OrderResult {
  kind: "order_picker";
  title: string;
  order: string[];
}

/** What a drawing of lots came to: names only, for the message holds no more. */
export type ParsedMiniGameResult = WinnerResult | TeamResult | OrderResult;

const kindsByTitle = new Map<string, ParsedMiniGameResult["kind"]>([
  ["사다리 타기", "ladder"],
  ["당첨 뽑기", "winner_picker"],
  ["돌림판", "wheel"],
  ["팀 나누기", "team_split"],
  ["순서 뽑기", "order_picker"],
]);

const titlePattern = /^\*\*\[미니게임 결과 · (.+)\]\*\*$/;

function splitLines(text: string): string[] {
  // Trimming comes first so that blank lines around the text do not count as lines; one in the
  // middle still does.
  return text.trim().split(/\r?\n/);
}

function splitNameList(text: string): string[] {
  return text
    .split(",")
    .map((name) => name.trim())
    .filter((name) => name !== "");
}

/** What stands behind a label; undefined when the line is another. */
function readValue(line: string | undefined, label: string): string | undefined {
  // A label with nothing behind it gives an empty string, not `undefined`, and the callers treat
  // the two differently.
  return line?.startsWith(label) ? line.slice(label.length).trim() : undefined;
}

export function parseFortuneCookieResult(text: string): FortuneCookieResult | undefined {
  const lines = splitLines(text);
  // The count is exact, so a message with anything added below is not taken for a cookie.
  if (lines.length !== 4 || lines[0] !== "**[미니게임 결과 · 포춘 쿠키]**") return undefined;
  const fortune = readValue(lines[1], "**오늘의 운세**:");
  const todayTask = readValue(lines[2], "**오늘 할 일**:");
  const food = readValue(lines[3], "**오늘의 메뉴**:");
  // Truthiness rejects blank values as well as missing labels.
  return fortune && todayTask && food ? { fortune, todayTask, food } : undefined;
}

/** Reads every line, or fails as a whole. */
function readLines<Value>(lines: string[], read: (line: string) => Value | undefined): Value[] | undefined {
  // An unreadable line adds nothing here, which the comparison of lengths then reveals. `read`
  // must not return an array, as `flatMap` would spread it and upset that count.
  const values = lines.flatMap((line) => read(line) ?? []);
  return values.length > 0 && values.length === lines.length ? values : undefined;
}

function readTeam(line: string): TeamResult["teams"][number] | undefined {
  // The name ends at the first "**:", so "**2팀**:지우" gives "2팀" and one member. A team without
  // members is still read, with an empty list.
  const [, name = "", members = ""] = /^\*\*(.+?)\*\*:(.*)$/.exec(line) ?? [];
  return name ? { name: name.trim(), members: splitNameList(members) } : undefined;
}

function readPlace(line: string): string | undefined {
  // "2.서연" gives "서연". A blank name becomes `undefined`, which makes `readLines` reject the order;
  // the number itself is not checked.
  return /^\d+\.(.*)$/.exec(line)?.[1]?.trim() || undefined;
}

export function parseMiniGameResult(text: string): ParsedMiniGameResult | undefined {
  const [firstLine = "", ...lines] = splitLines(text);
  // A first line that is no title leads to a key that the map lacks, and so to the same
  // `undefined` as an unknown game.
  const title = titlePattern.exec(firstLine)?.[1] ?? "";
  const kind = kindsByTitle.get(title);
  switch (kind) {
    case undefined:
      return undefined;
    case "team_split": {
      const teams = readLines(lines, readTeam);
      return teams && { kind, title, teams };
    }
    case "order_picker": {
      const order = readLines(lines, readPlace);
      return order && { kind, title, order };
    }
    default: {
      const winners = readValue(lines[0], "**당첨**:");
      const participants = readValue(lines[1], "참여:");
      // Both labels must be there, but either may have no names behind it; the list is then empty.
      if (winners === undefined || participants === undefined) return undefined;
      return { kind, title, winners: splitNameList(winners), participants: splitNameList(participants) };
    }
  }
}

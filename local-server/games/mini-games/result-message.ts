/*
 * Writes a game's result as message text: a bold title line, then lines that depend on the kind.
 * Clients parse this text again, so its labels, bold marks and line order are a format that has to
 * change together with their parser.
 */
import type { MiniGameKind, MiniGameParticipant, MiniGameResult } from "../../../src/contracts/mini-games";

/**
 * The record type demands a title for each kind, so a new kind won't compile without one.
 */
const titles: Readonly<Record<MiniGameKind, string>> = {
  ladder: "사다리 타기",
  winner_picker: "당첨 뽑기",
  wheel: "돌림판",
  team_split: "팀 나누기",
  order_picker: "순서 뽑기",
  fortune_cookie: "포춘 쿠키",
};

function listNames(people: readonly MiniGameParticipant[]): string {
  return people.map(({ displayName }) => displayName).join(", ");
}

function describeResult({ kind, participants, winners, order, teams, fortune }: MiniGameResult): string[] {
  if (kind === "team_split") return teams.map(({ name, members }) => `**${name}**: ${listNames(members)}`);
  if (kind === "order_picker") return order.map(({ displayName }, index) => `${index + 1}. ${displayName}`);
  // Only a cookie has a fortune; the ladder, the wheel and the winner picker fall through to the
  // last line.
  if (fortune) {
    return [
      `**오늘의 운세**: ${fortune.fortune}`,
      `**오늘 할 일**: ${fortune.todayTask}`,
      `**오늘의 메뉴**: ${fortune.food}`,
    ];
  }
  return [`**당첨**: ${listNames(winners)}`, `참여: ${listNames(participants)}`];
}

/** What a game came to, in the layout from which clients make a card. */
export function writeResult(result: MiniGameResult): string {
  return [`**[미니게임 결과 · ${titles[result.kind]}]**`, ...describeResult(result)].join("\n");
}

/*
 * Feeds both parsers with texts in the server's layout and with near misses. What is accepted must
 * come back trimmed and complete, and what is not must give `undefined` rather than a part of the
 * result.
 */
import { describe, expect, it } from "vitest";
import { parseFortuneCookieResult, parseMiniGameResult } from "./result-messages";

const title = (game: string) => `**[미니게임 결과 · ${game}]**`;
/**
 * The spacing is uneven on purpose of the trimming: one value ends in a space, and another follows
 * its colon directly.
 */
const cookie = [title("포춘 쿠키"), "**오늘의 운세**: 맑음 ", "**오늘 할 일**:산책", "**오늘의 메뉴**: 국수"];

describe("fortune cookies", () => {
  const fortune = { fortune: "맑음", todayTask: "산책", food: "국수" };

  // Without "맑음" the label still matches, but its value is blank after trimming, and that alone
  // rejects the whole text.
  it.each([
    ["as the server writes them", cookie.join("\n"), fortune],
    ["with other line breaks and space around", `\n${cookie.join("\r\n")}\n\n`, fortune],
    ["not with a fifth line", [...cookie, "x"].join("\n"), undefined],
    ["not in another order", cookie.toReversed().join("\n"), undefined],
    ["not without a fortune", cookie.join("\n").replace("맑음", ""), undefined],
  ])("are read %s", (_how, text, result) => {
    expect(parseFortuneCookieResult(text)).toEqual(result);
  });
});

describe("drawn lots", () => {
  // In the first row, "민준,서연 , ,지우," yields three names, and the "x" is ignored since only two
  // lines after the title count. For teams, one unreadable line rejects the list.
  it.each([
    [
      "winners, whatever follows",
      [title("돌림판"), "**당첨**: 민준", "참여: 민준,서연 , ,지우,", "x"],
      { kind: "wheel", title: "돌림판", winners: ["민준"], participants: ["민준", "서연", "지우"] },
    ],
    [
      "teams",
      [title("팀 나누기"), "**1팀**: 민준, 서연", "**2팀**:지우"],
      {
        kind: "team_split",
        title: "팀 나누기",
        teams: [
          { name: "1팀", members: ["민준", "서연"] },
          { name: "2팀", members: ["지우"] },
        ],
      },
    ],
    [
      "an order",
      [title("순서 뽑기"), "1. 민준", "2.서연"],
      { kind: "order_picker", title: "순서 뽑기", order: ["민준", "서연"] },
    ],
    ["no other game", [title("포춘 쿠키"), "**당첨**: 민준", "참여: 민준"], undefined],
    ["no title alone", [title("순서 뽑기")], undefined],
    ["no list with a line of another kind", [title("팀 나누기"), "**1팀**: 민준", "2팀: 서연"], undefined],
    ["no order with a blank name", [title("순서 뽑기"), "1. ", "2. 서연"], undefined],
    ["no winners without participants", [title("사다리 타기"), "**당첨**: 민준"], undefined],
  ])("are read as %s", (_what, lines, result) => {
    // The carriage returns have to be split off with the line breaks, or the title pattern, which
    // is anchored at its end, would not match.
    expect(parseMiniGameResult(lines.join("\r\n"))).toEqual(result);
  });
});

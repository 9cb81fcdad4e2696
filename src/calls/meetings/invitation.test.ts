/*
 * Pins down which texts count as an invitation and what is added to the address on entering. The
 * refused texts each differ from a valid card in one respect, so a failing row names the rule that
 * was loosened.
 */
import { describe, expect, it } from "vitest";
import { buildMeetingLaunchUrl, parseMeetingCard } from "./invitation";

/**
 * A version 4 UUID: the third group begins with 4 and the fourth with 9. Its capital C shows that
 * case does not matter and is kept.
 */
const room = "7d0C7b8e-30b5-4e0f-9d3a-3f1f6a0c9b21";
const link = `[회의실 참여](https://meet.example:8443/join/${room})`;
const note = "비밀번호로 보호된 회의 · 호스트가 시작한 뒤 참여할 수 있습니다.";

describe("the invitation to a meeting", () => {
  it("tells the title as it was written and both addresses", () => {
    // The title holds an escaped asterisk and a zero-width space after the @; both have to be gone
    // from the result.
    const text = `**그룹 회의 · 2\\*3 검토 @\u200b서연**\n${link}\n${note}`;
    expect(parseMeetingCard(text)).toEqual({
      title: "2*3 검토 @서연",
      joinUrl: `https://meet.example:8443/join/${room}`,
      startUrl: `https://meet.example:8443/newroom?room=${room}`,
      host: "meet.example:8443",
      protected: true,
    });
    // The line break after the link leaves an empty note, which counts as no password.
    expect(parseMeetingCard(`**그룹 회의**\n${link}\n`)).toMatchObject({
      title: "그룹 회의",
      protected: false,
    });
  });

  it.each([
    ["another third line", `**그룹 회의**\n${link}\n안녕하세요`],
    ["more lines", `**그룹 회의**\n${link}\n${note}\n`],
    ["a query", `**그룹 회의**\n[회의실 참여](https://meet.example/join/${room}?a=1)`],
    ["an empty fragment", `**그룹 회의**\n[회의실 참여](https://meet.example/join/${room}#)`],
    ["somebody's password", `**그룹 회의**\n[회의실 참여](https://a:b@meet.example/join/${room})`],
    ["another kind of id", `**그룹 회의**\n${link.replace("-4e0f", "-1e0f")}`],
    ["an open line", `**그룹 회의**\n${link.replace("https", "http")}`],
  ])("leaves a text with %s an ordinary message", (_, text) => {
    expect(parseMeetingCard(text)).toBeUndefined();
  });
});

// A valid token wins over the name, and /newroom adds the host flag. The third token has 4 + 2045
// = 2049 characters, one over the limit, so the trimmed name is used. In the last rows neither
// fits and the address stays unchanged.
it.each([
  ["/newroom", "김서연", "a.b-_.c", "#ondrel-token=a.b-_.c&ondrel-host=1"],
  ["/join/1", "김서연", "a.b.c", "#ondrel-token=a.b.c"],
  ["/join/1", " Ann Lee ", `a.b.${"c".repeat(2045)}`, "#ondrel-name=Ann+Lee"],
  ["/join/1", "<b>", "a.b", ""],
  ["/join/1", "a".repeat(81), "", ""],
])("enters %s as %j with %j", (path, name, token, fragment) => {
  const address = `https://meet.example${path}`;
  expect(buildMeetingLaunchUrl(address, name, token)).toBe(address + fragment);
});

/*
 * Checks how a message's text becomes a quote with a link below it: mentions escaped outside code
 * and web addresses, none left for extractMentionNames to find, and an overlong text cut without
 * harm to the link.
 */
import { describe, expect, it } from "vitest";
import { extractMentionNames } from "../../contracts/mention-names";
import { buildForwardedQuote } from "./forwarded-quote";

const suffix = "\n\n[원본](https://chat.test/m)";
const forward = (text: string) => buildForwardedQuote(text, "https://chat.test/m", "원본");

describe("a forwarded message", () => {
  it.each([
    ["stays one quote across empty lines", "a\n\nb\r\nc", "> a\n>  \n> b\n> c"],
    ["notifies nobody", "@all (@kim) a@b.test", "> \\@all (\\@kim) a\\@b.test"],
    [
      "keeps code as written",
      "run `npm i @x/y` @kim\n```\n@Test\n```",
      "> run `npm i @x/y` \\@kim\n> ```\n> @Test\n> ```",
    ],
    ["keeps addresses whole", "https://a.test/@kim?x @kim", "> https://a.test/@kim?x \\@kim"],
  ])("%s", (_rule, text, quoted) => {
    expect(forward(text)).toBe(quoted + suffix);
  });

  it.each([
    ["an address", "https://a.test/(@all"],
    ["open code", "```\n@all"],
    ["other code", "~~~\n@all\n~~~\n\n    @here"],
    ["code that the limit cuts open", `\`\`\`\n@all ${"x".repeat(16_000)}\n\`\`\``],
  ])("holds no mention hidden in %s", (_place, text) => {
    expect(extractMentionNames(forward(text))).toEqual([]);
  });

  it("leaves room for the link, and shows that something is missing", () => {
    // The 20 rockets take two UTF-16 units each, so the text alone is 16,000 units long, and the
    // quote mark and link push it over.
    const text = forward(`${"x".repeat(15_960)}${"🚀".repeat(20)}`);
    expect(text.length).toBeLessThanOrEqual(16_000);
    expect(text.endsWith(`…${suffix}`)).toBe(true);
    // encodeURIComponent throws on half a surrogate pair, so this fails if the cut splits a
    // rocket.
    expect(() => encodeURIComponent(text)).not.toThrow();
  });
});

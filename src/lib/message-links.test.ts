/*
 * Checks that message and thread links survive building and reading, and that malformed ones yield
 * undefined. The query is passed in directly, so no page address is needed.
 */
import { describe, expect, it } from "vitest";
import {
  buildMessageLink,
  buildThreadLink,
  readMessageLinkFromUrl,
  readThreadIdFromUrl,
} from "./message-links";

it("reads back the links that it builds", () => {
  const link = buildMessageLink("/channels/c1", "m1", 12, "r1");
  expect(link).toBe("/channels/c1?message=m1&sequence=12&root=r1");
  expect(readMessageLinkFromUrl("c1", link.slice(link.indexOf("?")))).toEqual({
    channelId: "c1",
    messageId: "m1",
    sequence: 12,
    rootMessageId: "r1",
  });
  expect(buildThreadLink("/dm/d1", "r1")).toBe("/dm/d1?thread=r1");
});

describe("message targets", () => {
  // A missing sequence becomes `Number(null)`, which is 0 and fails the same lower bound as an
  // explicit 0. 9007199254740993 is 2^53 + 1, which a number cannot hold, so the safe-integer
  // check refuses it. One bad root rejects the whole link instead of being dropped from it.
  it.each([
    ["an empty root means none", "?message=m&sequence=12&root=", true],
    ["sequences begin at 1", "?message=m&sequence=0", false],
    ["the sequence is required", "?message=m", false],
    ["the sequence is a whole number", "?message=m&sequence=1.5", false],
    ["the sequence is exact", "?message=m&sequence=9007199254740993", false],
    ["ids have a limit", `?message=${"m".repeat(161)}&sequence=1`, false],
    ["a broken root spoils the link", "?message=m&sequence=1&root=a%20b", false],
  ])("%s", (_rule, query, found) => {
    expect(readMessageLinkFromUrl("c1", query) !== undefined).toBe(found);
  });
});

it("finds threads on conversation pages only", () => {
  expect(readThreadIdFromUrl("/channels/c1", "?thread=r1")).toBe("r1");
  expect(readThreadIdFromUrl("/dm/d1/", "?thread=r1")).toBe("r1");
  // The query decodes `%2F` to a slash, which the id pattern does not allow.
  expect(readThreadIdFromUrl("/dm/d1", "?thread=r%2F1")).toBeUndefined();
  for (const path of ["/channels/manage", "/channels/c1/settings", "/dm/new", "/mail"]) {
    expect(readThreadIdFromUrl(path, "?thread=r1")).toBeUndefined();
  }
});

/*
 * Fills a cache only through `store`, then asks by id which mails it still holds. That shows which
 * mails go when room runs out, and which go with their account or their age.
 */
import { expect, test } from "vitest";
import type { MailMessage } from "../../contracts/mail";
import { aMail } from "../test-mails";
import { MailBodyCache } from "./body-cache";

const mail = (id: string, length = 1, change: Partial<MailMessage> = {}) =>
  aMail(id, { text: "x".repeat(length), ...change });

function cacheOf(...mails: MailMessage[]) {
  const cache = new MailBodyCache();
  for (const one of mails) cache.store(one);
  // Goes through the ids as they were handed in, so one that was stored twice is listed twice.
  return { cache, kept: () => mails.map(({ id }) => id).filter((id) => cache.get(id)) };
}

test("the mail stored longest ago goes first, by number and by length", () => {
  const many = Array.from({ length: 51 }, (_, index) => mail(String(index)));
  expect(cacheOf(...many).kept()).toEqual(many.slice(1).map(({ id }) => id));
  expect(cacheOf(mail("a", 9_000_000)).kept()).toEqual(["a"]);
  expect(cacheOf(mail("a", 9_000_000), mail("b")).kept()).toEqual(["b"]);
  // Stored again, "a" moves behind "b"; "c" makes 8,000,001 letters, one too many, so "b" goes.
  expect(cacheOf(mail("a", 4_000_000), mail("b", 4_000_000), mail("a", 4_000_000), mail("c")).kept()).toEqual(
    ["a", "a", "c"],
  );
});

test("what the server has let go is forgotten", () => {
  const old = new Date(Date.now() - 366 * 86_400_000).toISOString();
  const { cache, kept } = cacheOf(
    mail("a"),
    mail("b", 1, { accountId: "gone" }),
    mail("c", 1, { date: old }),
  );
  cache.keepOnly(new Set(["work"]));
  expect(kept()).toEqual(["a"]);
});

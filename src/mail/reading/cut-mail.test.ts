/*
 * Leads a mail through `cutMail` to its end, each rest handed back in, and looks at the parts. A
 * short mail has to come back letter for letter, and a long table with each row once and in order.
 * Mails that are badly broken may give no part with 2,000 opening tags.
 */
import { expect, test } from "vitest";
import { cutMail, wholeMail } from "./cut-mail";

/** All parts of a mail, up to a number that none of these needs. */
function listParts(html: string): string[] {
  const parts: string[] = [];
  for (let rest = wholeMail(html), count = 0; count < 500; count++) {
    const part = cutMail(rest);
    parts.push(part.html);
    if (!part.rest) return parts;
    rest = part.rest;
  }
  throw new Error("It never ends");
}

const repeat = (count: number, write: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => write(index)).join("");

test("a mail of the usual length stays as it is", () => {
  // Its 9,000 letters count as 360 elements, 25 to each, far from the 2,000 that end a part. The
  // table inside the comment is never taken for an open one.
  const mail = `<!doctype html><body><!--[if mso]><table><![endif]--><p title="a > b">안녕 < 하세요${"가".repeat(9000)}`;
  expect(listParts(mail)).toEqual([mail]);
});

test("a long mail is cut between its rows, within the same table and with the same styles", () => {
  const start = `<style>td { color: red }</style><table width="600"><tr><td>`;
  const rows = repeat(2000, (row) => `<tr><td>${row}</td><td><b>둘</b></td></tr>`);
  const parts = listParts(`${start}<table class="rows">${rows}</table></td></tr></table>`);
  expect(parts.length).toBeGreaterThan(2);
  for (const part of parts.slice(1)) {
    expect(part).toMatch(
      /^<style>td { color: red }<\/style><table width="600"><tr><td><table class="rows"><tr><td>\d+<\/td>/,
    );
  }
  // Only first cells match, as a second one goes on with `<b>`.
  const numbers = parts.flatMap((part) =>
    [...part.matchAll(/<td>(\d+)/g)].map(([, number]) => Number(number)),
  );
  expect(numbers).toEqual(Array.from({ length: 2000 }, (_, row) => row));
});

test.each([
  ["nested elements", "<div>".repeat(100_000)],
  ["formats that are never closed", repeat(1000, () => "<b>") + "<p>x".repeat(1000)],
  ["letters without a break", "x".repeat(1_000_000)],
  ["tags that never end", "<a".repeat(200_000)],
  ["comments that never end", "<!--".repeat(200_000)],
  ["style sheets that never end", "<style".repeat(100_000)],
])("no part is long, and none takes minutes to cut, where a mail has %s", (_, html) => {
  // A tag without an end reaches to the end of the mail and is left out for its length.
  for (const part of listParts(html)) expect(part.match(/<\w[^<>]*>/g)?.length ?? 0).toBeLessThan(2000);
});

/*
 * Checks which addresses of a text get a preview, that finding them stays quick in very long
 * texts, and which addresses count as pictures.
 */
import { expect, it } from "vitest";
import { measureWork } from "../../lib/test-duration";
import { extractPreviewUrls, isImageUrl } from "./preview-urls";

it.each([
  ["(see https://a.test/x), then [b](https://b.test)", ["https://a.test/x"]],
  ["[b](https://b.test) and HTTPS://c.test/?", ["HTTPS://c.test/"]],
  ["https://a.test https://a.test\nhttps://a.test.", ["https://a.test"]],
  [
    "https://a.test https://b.test https://c.test https://d.test",
    ["https://a.test", "https://b.test", "https://c.test"],
  ],
  ["<https://a.test/x>, <https://a.test/y>.", ["https://a.test/x", "https://a.test/y"]],
  ["https://a.test/x<br>", ["https://a.test/x"]],
  [
    "**https://a.test/x**, `https://a.test/y`를 https://a.test/z_(1).",
    ["https://a.test/x", "https://a.test/y", "https://a.test/z_(1)"],
  ],
  ["  [1]: <https://a.test>\n[2]:https://b.test https://c.test", ["https://c.test"]],
  ["ftp://a.test", []],
])("previews the addresses of %j", (text, urls) => {
  expect(extractPreviewUrls(text)).toEqual(urls);
});

it("walks a text full of addresses once", () => {
  const duration = measureWork(() => {
    // Without a limit the walk cannot stop early. Pieces with white space make 100,000 matches,
    // the others run together into one huge match; work that began anew at each address or bracket
    // would grow with the square of the length.
    for (const piece of ["[](http://a", "http://a ", "http://a)))))).", "\nhttp://a ", "http://a)x"]) {
      extractPreviewUrls(piece.repeat(100_000), Number.POSITIVE_INFINITY);
    }
  });
  expect(duration).toBeLessThan(1000);
});

// Only the ending of the path counts, in either case; a file name in the query does not.
it.each([
  ["https://a.test/photo.PNG?size=1#x", true],
  ["https://a.test/?file=photo.png", false],
  ["ftp://a.test/photo.png", false],
  ["photo.png", false],
])("takes %s for a picture: %s", (url, isImage) => {
  expect(isImageUrl(url)).toBe(isImage);
});

/*
 * Pins how a name and a content type together decide a file's icon and preview. For the icon a
 * known extension wins, while for the preview the type is asked first.
 */
import { expect, it } from "vitest";
import { getAttachmentPreviewKind, isInlineImageType, resolveFileKind } from "./file-kinds";

// "notes.final-draft" has no extension because of its hyphen, so its type decides.
it.each([
  ["Report.PDF", "text/plain", "pdf", "file-pdf"],
  ["archive.tar.gz", "", "archive", "file-archive"],
  ["Makefile", "text/plain; charset=utf-8", "document", "file-text"],
  ["notes.final-draft", "application/vnd.ms-excel", "spreadsheet", "file-spreadsheet"],
  ["trailing.", "Image/PNG", "image", "image"],
  ["x.constructor", "", "file", "file"],
])("%s of type %j is %s", (name, type, kind, icon) => {
  expect(resolveFileKind(name, type)).toEqual({ kind, icon });
});

// "trap.pdf" sent as HTML previews as HTML, since that type is tested before the pdf extension.
it.each([
  ["photo", "image/PNG", "image"],
  ["drawing.svg", "image/svg+xml", "html"],
  ["page.html", "text/plain", "html"],
  ["page", "text/html; charset=utf-8", "html"],
  ["notes.markdown", "application/octet-stream", "text"],
  ["feed", "application/atom+xml", "text"],
  ["scan.pdf", "application/octet-stream", "pdf"],
  ["trap.pdf", "text/html", "html"],
  ["all.zip", "application/zip", undefined],
])("%s of type %s previews as %s", (fileName, contentType, kind) => {
  expect(getAttachmentPreviewKind({ fileName, contentType })).toBe(kind);
});

// Capitals fail here because this check, unlike the preview, doesn't lower them first.
it("shows only plain picture types in messages", () => {
  expect(["image/png", "image/svg+xml", "image/PNG"].map(isInlineImageType)).toEqual([true, false, false]);
});

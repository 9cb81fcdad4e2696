/*
 * Checks which images the viewer gets and where it begins, for a source among the attachments, one
 * outside them, and no attachments at all.
 */
import { expect, test } from "vitest";
import type { Attachment } from "../../contracts/attachments";
import { listViewerItems } from "./open-image";

/**
 * The id also ends the address, which is what the starting image is found by.
 */
const aFile = (id: string): Attachment => ({
  id,
  fileName: id,
  contentType: "image/png",
  sizeBytes: 1,
  url: `/api/v1/attachments/${id}`,
  securityScanStatus: "clean",
});

test.each([
  ["at the pressed picture", "/api/v1/attachments/b", [aFile("a"), aFile("b")], 2, 1],
  ["at the first one for a picture of the text", "https://example.com/x.png", [aFile("a")], 1, 0],
  ["with a picture of its own", "https://example.com/x.png", [], 1, 0],
])("the image viewer opens %s", (_, source, files, count, initialIndex) => {
  const preview = listViewerItems(source, "a picture", files);
  expect([preview.items.length, preview.initialIndex]).toEqual([count, initialIndex]);
});

import type { FileContent } from "./company";

/** Reads a small file the way JSON bodies carry it. */
export function decodeFile({
  contentType,
  dataBase64,
}: {
  contentType: string;
  dataBase64: string;
}): FileContent {
  return { contentType, bytes: Uint8Array.from(Buffer.from(dataBase64, "base64")) };
}

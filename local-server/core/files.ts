export interface FileContent {
  contentType: string;
  bytes: Uint8Array<ArrayBuffer>;
}

/** Reads a small file the way JSON bodies carry it. */
export function decodeFile(file: { contentType: string; dataBase64: string }): FileContent {
  return { contentType: file.contentType, bytes: Uint8Array.from(Buffer.from(file.dataBase64, "base64")) };
}

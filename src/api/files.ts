import type * as z from "zod/mini";
import { type RequestExtras, read, request } from "./request";
import { upload } from "./upload";

/** Posts the bytes of a file as they are and answers with the record. */
export function postBytes<T>(
  record: z.ZodMiniType<T>,
  path: string,
  file: Blob,
  extras: RequestExtras = {},
): Promise<T> {
  const headers = { "content-type": "application/octet-stream", ...extras.headers };
  return read(record, request("POST", path, file, { ...extras, headers, carry: upload }));
}

/** Posts a file with its name and media type. */
export function postFile<T>(
  record: z.ZodMiniType<T>,
  path: string,
  file: File,
  extras?: Pick<RequestExtras, "audience" | "signal">,
): Promise<T> {
  return postBytes(record, path, file, {
    ...extras,
    headers: {
      // Macs take letters and their marks apart, and a search would find neither form by the other.
      "x-file-name": encodeURIComponent(file.name.normalize("NFC")),
      "x-file-content-type": file.type || "application/octet-stream",
    },
  });
}

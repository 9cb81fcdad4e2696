import type { Attachment } from "../contracts/attachments";
import { keysOf } from "./keys-of";

const kinds = {
  pdf: { icon: "file-pdf", extensions: ["pdf"] },
  document: { icon: "file-text", extensions: ["doc", "docx", "odt", "pages", "rtf", "txt", "md"] },
  spreadsheet: { icon: "file-spreadsheet", extensions: ["xls", "xlsx", "xlsm", "ods", "csv", "tsv"] },
  presentation: { icon: "file-presentation", extensions: ["ppt", "pptx", "odp", "key"] },
  archive: { icon: "file-archive", extensions: ["zip", "rar", "7z", "tar", "gz", "tgz", "bz2", "xz"] },
  audio: { icon: "file-audio", extensions: ["mp3", "wav", "m4a", "flac", "ogg", "aac"] },
  video: { icon: "file-video", extensions: ["mp4", "mov", "avi", "mkv", "webm", "m4v"] },
  image: { icon: "image", extensions: ["gif", "jpg", "jpeg", "png", "webp", "svg", "avif"] },
  code: {
    icon: "file-code",
    extensions:
      "js jsx ts tsx json html htm css scss xml yaml yml toml py java kt go rs c cpp h sh sql".split(" "),
  },
  file: { icon: "file", extensions: [] },
} as const;

export type FileKind = keyof typeof kinds;

const kindsByExtension = new Map<string, FileKind>();
for (const kind of keysOf(kinds)) {
  for (const extension of kinds[kind].extensions) kindsByExtension.set(extension, kind);
}

/** The lower-case letters and digits after a name's last full stop; empty when the name ends otherwise. */
export function getFileExtension(fileName: string): string {
  return /\.([a-z0-9]+)$/.exec(fileName.toLowerCase())?.[1] ?? "";
}

function getMediaType(contentType: string): string {
  return contentType.toLowerCase().replace(/;.*/s, "").trim();
}

/** The kind of file that a content type stands for. */
function detectFileKind(contentType: string): FileKind {
  const type = getMediaType(contentType);
  if (type === "application/pdf") return "pdf";
  if (type.startsWith("image/")) return "image";
  if (type.startsWith("audio/")) return "audio";
  if (type.startsWith("video/")) return "video";
  if (/spreadsheet|excel|^text\/(?:csv|tab-separated-values)$/.test(type)) return "spreadsheet";
  if (/presentation|powerpoint/.test(type)) return "presentation";
  if (/zip|compressed|archive|^application\/x-tar$/.test(type)) return "archive";
  if (/json|javascript|xml/.test(type)) return "code";
  if (/^text\/|word|document|^application\/rtf$/.test(type)) return "document";
  return "file";
}

/** The kind of a file by its name, else by its content type, and the icon for it. */
export function resolveFileKind(fileName: string, contentType = "") {
  const kind = kindsByExtension.get(getFileExtension(fileName)) ?? detectFileKind(contentType);
  return { kind, icon: kinds[kind].icon };
}

const inlineImageTypes = new Set(["image/jpeg", "image/png", "image/gif", "image/webp"]);

/** Whether messages show a picture of this type itself. Written with capitals, the type is none of these. */
export function isInlineImageType(contentType: string): boolean {
  return inlineImageTypes.has(contentType);
}

/** Whether the browser will open a file of this type as a PDF and nothing else, whatever its name. */
export function isPdfType(contentType: string): boolean {
  return getMediaType(contentType) === "application/pdf";
}

const textExtensions = new Set(
  (
    "c conf cpp cs css csv go h ini java js json jsx log md markdown properties py rb rs sh sql toml ts tsx " +
    "txt xml yaml yml"
  ).split(" "),
);

export type AttachmentPreviewKind = "image" | "pdf" | "html" | "text";

/** How the client itself can show an attachment, if at all. */
export function getAttachmentPreviewKind({
  fileName,
  contentType,
}: Pick<Attachment, "fileName" | "contentType">): AttachmentPreviewKind | undefined {
  const type = getMediaType(contentType);
  const extension = getFileExtension(fileName);
  if (isInlineImageType(type)) return "image";
  if (isPdfType(contentType)) return "pdf";
  if (/^(?:text\/html|application\/xhtml\+xml|image\/svg\+xml)$/.test(type)) return "html";
  if (extension === "pdf") return "pdf";
  if (/^(?:html?|xhtml|svg)$/.test(extension)) return "html";
  if (/^text\/|^application\/(?:json|xml)$|\+(?:json|xml)$/.test(type) || textExtensions.has(extension))
    return "text";
  return undefined;
}

import type { MessagePriority } from "../../contracts/messages";
import { createUuidV4 } from "../../lib/uuid";

export interface PickedFile {
  id: string;
  file: File;
}

export function pickFile(file: File): PickedFile {
  return { id: createUuidV4(), file };
}

/**
 * What stands in the composer. Every change makes a new one under a new id, so that the server knows the same
 * message when it comes twice, and whoever waited for an answer knows whether the person has gone on writing.
 */
export interface Content {
  id: string;
  text: string;
  files: readonly PickedFile[];
  priority: MessagePriority;
}

export function createContent(content: Partial<Omit<Content, "id">> = {}): Content {
  return { text: "", files: [], priority: "standard", ...content, id: createUuidV4() };
}

/** Puts what was written later under what was there before. */
export function joinTexts(...texts: readonly string[]): string {
  return texts.filter((text) => text.trim() !== "").join("\n\n");
}

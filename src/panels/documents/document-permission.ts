import type { CollaboraSessionPermission, CollaboraSettings } from "../../contracts/documents";
import { getFileExtension } from "../../lib/file-kinds";

/** How a file opens in the online editor; undefined when it does not. */
export function getDocumentPermission(
  settings: CollaboraSettings | undefined,
  fileName: string,
  canEdit: boolean,
): CollaboraSessionPermission | undefined {
  if (!settings || settings.mode === "disabled") return undefined;
  if (!settings.supportedExtensions.includes(getFileExtension(fileName))) return undefined;
  return settings.mode === "edit" && canEdit ? "edit" : "view";
}

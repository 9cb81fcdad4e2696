import type { Translate } from "../../language/translate";
import { openCanvasPipWindow } from "./canvas-window";
import { openDocumentPipWindow } from "./document-window";
import type { MessagePipMode, MessagePipWindow } from "./state";

/** Opens the small window; it fails where the browser refuses one. `activate` opens the message that is clicked. */
export function openMessagePip(
  mode: MessagePipMode,
  serviceName: string,
  activate: (target: string, organizationId: string) => void,
  t: Translate,
): Promise<MessagePipWindow> {
  return mode === "document"
    ? openDocumentPipWindow(serviceName, activate, t)
    : openCanvasPipWindow(serviceName, t);
}

import { getCollaboraSettings } from "../../api/documents";
import type { Core } from "../../core/core";
import type { FeaturePart } from "../../core/feature";
import { openOnlineDocument } from "./documents";
import { onlineEditor } from "./online-editor";

/** Asks which documents the online editor opens. Without an answer they stay closed until the next connection. */
async function findOnlineEditor(core: Core): Promise<void> {
  if (onlineEditor.get(core).editor !== undefined) return;
  const guard = core.guards.latest("online editor");
  const settings = await getCollaboraSettings().catch(() => undefined);
  if (settings)
    guard.apply(() => onlineEditor.patch(core, { editor: { settings, open: openOnlineDocument } }));
}

export const later: FeaturePart = { on: { changesMissed: findOnlineEditor } };

import { getCollaboraSettings } from "../../api/documents";
import type { Core } from "../../core/core";
import type { FeaturePart } from "../../core/feature";
import { isSame } from "../../lib/is-same";
import { startPolling } from "../../lib/polling";
import { openOnlineDocument } from "./documents";
import { onlineEditor } from "./online-editor";

const intervalMs = 300_000;

/** Asks which documents the online editor opens. Until there is an answer they stay as they were, at first closed. */
async function findOnlineEditor(core: Core): Promise<void> {
  const guard = core.guards.latest("online editor");
  const settings = await getCollaboraSettings();
  if (isSame(settings, onlineEditor.get(core).editor?.settings)) return;
  guard.apply(() => onlineEditor.patch(core, { editor: { settings, open: openOnlineDocument } }));
}

export const later: FeaturePart = {
  // Administrators may switch it on and off at any time.
  start: (core) =>
    startPolling(() => findOnlineEditor(core), { intervalMs, successJitterMs: intervalMs }).stop,
};

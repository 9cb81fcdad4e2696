import { getCollaboraSettings } from "../../api/documents";
import type { Core } from "../../core/core";
import type { FeaturePart } from "../../core/feature";
import { openOnlineDocument } from "./documents";
import { onlineEditor } from "./online-editor";

function startOnlineEditor(core: Core): () => void {
  const guard = core.guards.workspace();
  getCollaboraSettings().then(
    (settings) =>
      guard.apply(() => onlineEditor.patch(core, { editor: { settings, open: openOnlineDocument } })),
    () => {},
  );
  return () => {};
}

export const later: FeaturePart = { start: startOnlineEditor };

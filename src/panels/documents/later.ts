import { getCollaboraSettings } from "../../api/documents";
import type { Core } from "../../core/core";
import type { FeaturePart } from "../../core/feature";
import { documentSettings } from "./document-settings";

function startDocumentSettings(core: Core): () => void {
  const guard = core.guards.workspace();
  getCollaboraSettings().then(
    (settings) => guard.apply(() => documentSettings.patch(core, { settings })),
    () => {},
  );
  return () => {};
}

export const later: FeaturePart = { start: startDocumentSettings };

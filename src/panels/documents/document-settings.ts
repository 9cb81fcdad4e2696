import { getCollaboraSettings } from "../../api/documents";
import type { CollaboraSettings } from "../../contracts/documents";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";

/** What the online editor opens in this team; it stays closed where that cannot be had. */
export const documentSettings = new FeatureState<{ settings: CollaboraSettings | undefined }>(() => ({
  settings: undefined,
}));

export function startDocumentSettings(core: Core): () => void {
  const guard = core.guards.workspace();
  getCollaboraSettings().then(
    (settings) => guard.apply(() => documentSettings.patch(core, { settings })),
    () => {},
  );
  return () => {};
}

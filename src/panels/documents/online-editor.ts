import type { CollaboraSettings } from "../../contracts/documents";
import { FeatureState } from "../../core/feature-state";
import type { openOnlineDocument } from "./documents";

interface OnlineEditor {
  /** Which documents it opens in this team, and how. */
  settings: CollaboraSettings;
  open: typeof openOnlineDocument;
}

/** Comes after the first conversation; documents stay closed until it has. */
export const onlineEditor = new FeatureState<{ editor: OnlineEditor | undefined }>(() => ({
  editor: undefined,
}));

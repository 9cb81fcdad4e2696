/*
 * Shows the dialog while the shared state has a document open, and nothing otherwise. The
 * attachment's id is the key, so another document gets a new dialog without the panels left open
 * in the one before.
 */
import { useEffect } from "react";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import CollaboraDocumentDialog from "./CollaboraDocumentDialog";
import {
  forgetOnlineDocument,
  onlineDocument,
  refreshDocumentVersions,
  restoreDocumentVersion,
  updateDocumentEditScope,
} from "./documents";

export function OnlineDocument() {
  const core = useCore();
  const document = useFeatureState(onlineDocument, (state) => state.open);
  const close = useDialogClose();
  // Only the returned function does anything: it forgets the document when this component goes
  // away.
  useEffect(() => () => forgetOnlineDocument(core), [core]);
  return (
    document && (
      <CollaboraDocumentDialog
        key={document.attachment.id}
        document={document}
        onClose={close}
        onRefreshVersions={() => refreshDocumentVersions(core)}
        onRestoreVersion={(id) => restoreDocumentVersion(core, id)}
        onUpdatePermission={(scope) => updateDocumentEditScope(core, scope)}
      />
    )
  );
}

import { type ComponentProps, Suspense } from "react";
import { lazyScreen } from "../../lib/lazy";

const CollaboraDocumentDialog = lazyScreen(
  () => import("./CollaboraDocumentDialog"),
  (module) => module.default,
);

/** The online editor of documents, fetched when the first one is opened. */
export function CollaboraDocumentDialogLoader(props: ComponentProps<typeof CollaboraDocumentDialog>) {
  return (
    <Suspense fallback={null}>
      <CollaboraDocumentDialog {...props} />
    </Suspense>
  );
}

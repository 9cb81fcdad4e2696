import { type ComponentProps, Suspense } from "react";
import { lazyScreen } from "../../lib/lazy";

const DesktopDownloadsDialog = lazyScreen(
  () => import("./DesktopDownloadsDialog"),
  (module) => module.default,
);

/** The dialog with the apps, fetched when it is first opened. */
export function DesktopDownloadsDialogLoader(props: ComponentProps<typeof DesktopDownloadsDialog>) {
  return (
    <Suspense fallback={null}>
      <DesktopDownloadsDialog {...props} />
    </Suspense>
  );
}

import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import type { ConsolePages } from "../frame/console-pages";

export const operationsPages: ConsolePages = {
  smtp: lazyScreen(
    () =>
      withEnglish(
        import("./smtp/SmtpSettingsPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.SmtpSettingsPage,
  ),
  antivirus: lazyScreen(
    () =>
      withEnglish(
        import("./AntivirusPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.AntivirusPage,
  ),
  "image-watermark": lazyScreen(
    () =>
      withEnglish(
        import("./watermark/ImageWatermarkPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.ImageWatermarkPage,
  ),
  "file-storage": lazyScreen(
    () =>
      withEnglish(
        import("./storage/FileStoragePage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.FileStoragePage,
  ),
  backups: lazyScreen(
    () =>
      withEnglish(
        import("./backups/BackupsPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.BackupsPage,
  ),
  "data-retention": lazyScreen(
    () =>
      withEnglish(
        import("./retention/DataRetentionPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.DataRetentionPage,
  ),
  "document-rag": lazyScreen(
    () =>
      withEnglish(
        import("./document-index/DocumentRagStatusPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.DocumentRagStatusPage,
  ),
};

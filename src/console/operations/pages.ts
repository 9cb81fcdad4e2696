import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import type { ConsolePages } from "../frame/console-pages";

const loadEnglish = () => import("./english");

export const operationsPages: ConsolePages = {
  smtp: lazyScreen(
    () => withEnglish(import("./smtp/SmtpSettingsPage"), loadEnglish),
    (module) => module.SmtpSettingsPage,
  ),
  antivirus: lazyScreen(
    () => withEnglish(import("./AntivirusPage"), loadEnglish),
    (module) => module.AntivirusPage,
  ),
  "image-watermark": lazyScreen(
    () => withEnglish(import("./watermark/ImageWatermarkPage"), loadEnglish),
    (module) => module.ImageWatermarkPage,
  ),
  "file-storage": lazyScreen(
    () => withEnglish(import("./storage/FileStoragePage"), loadEnglish),
    (module) => module.FileStoragePage,
  ),
  backups: lazyScreen(
    () => withEnglish(import("./backups/BackupsPage"), loadEnglish),
    (module) => module.BackupsPage,
  ),
  "data-retention": lazyScreen(
    () => withEnglish(import("./retention/DataRetentionPage"), loadEnglish),
    (module) => module.DataRetentionPage,
  ),
  "document-rag": lazyScreen(
    () => withEnglish(import("./document-index/DocumentRagStatusPage"), loadEnglish),
    (module) => module.DocumentRagStatusPage,
  ),
};

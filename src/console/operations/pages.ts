/*
 * Maps each section key to a screen whose module is fetched by a dynamic import. Every entry hands
 * lazyScreen two functions: one imports the module, the other picks the page's named export from
 * it. A static import of a page here would load it along with this map.
 */
import { lazyScreen } from "../../lib/lazy";
import type { ConsolePages } from "../frame/console-pages";

export const operationsPages: ConsolePages = {
  smtp: lazyScreen(
    () => import("./smtp/SmtpSettingsPage"),
    (module) => module.SmtpSettingsPage,
  ),
  antivirus: lazyScreen(
    () => import("./AntivirusPage"),
    (module) => module.AntivirusPage,
  ),
  "image-watermark": lazyScreen(
    () => import("./watermark/ImageWatermarkPage"),
    (module) => module.ImageWatermarkPage,
  ),
  "file-storage": lazyScreen(
    () => import("./storage/FileStoragePage"),
    (module) => module.FileStoragePage,
  ),
  backups: lazyScreen(
    () => import("./backups/BackupsPage"),
    (module) => module.BackupsPage,
  ),
  "data-retention": lazyScreen(
    () => import("./retention/DataRetentionPage"),
    (module) => module.DataRetentionPage,
  ),
  "document-rag": lazyScreen(
    () => import("./document-index/DocumentRagStatusPage"),
    (module) => module.DocumentRagStatusPage,
  ),
};

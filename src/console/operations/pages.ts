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
};

/*
 * Offers the system console as a page, with its frame and English texts behind dynamic imports.
 */
import type { Feature } from "../core/feature";
import { withEnglish } from "../language/english-tables";
import { lazyScreen } from "../lib/lazy";

/**
 * The frame's import starts when the loader runs; the table's is handed over as a function.
 */
const SystemConsole = lazyScreen(
  () => withEnglish(import("./frame/SystemConsole"), () => import("./console-english")),
  (module) => module.SystemConsole,
);

export const systemConsole: Feature = {
  screens: { "system-console": { place: "page", Screen: SystemConsole } },
};

import type { Feature } from "../../core/feature";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";

export const MobileMenu = lazyScreen(
  () => withEnglish(import("./MobileMenu"), () => import("./english")),
  (module) => module.MobileMenu,
);

export const header: Feature = { prepare: [MobileMenu] };

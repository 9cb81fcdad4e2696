import type { Feature } from "../../core/feature";
import { lazyScreen } from "../../lib/lazy";

export const MobileMenu = lazyScreen(
  () => import("./MobileMenu"),
  (module) => module.MobileMenu,
);

export const header: Feature = { prepare: [MobileMenu] };

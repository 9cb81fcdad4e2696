/*
 * Wraps the phone, product and help menus as lazy screens from one shared module, and lists them
 * in the feature's prepare so they can be loaded ahead.
 */
import type { Feature } from "../../core/feature";
import { lazyScreen } from "../../lib/lazy";

export const MobileMenu = lazyScreen(
  () => import("../prepared"),
  (module) => module.MobileMenu,
);
export const ProductMenuList = lazyScreen(
  () => import("../prepared"),
  (module) => module.ProductMenuList,
);
export const HelpMenuList = lazyScreen(
  () => import("../prepared"),
  (module) => module.HelpMenuList,
);

export const header: Feature = { prepare: [MobileMenu, ProductMenuList, HelpMenuList] };

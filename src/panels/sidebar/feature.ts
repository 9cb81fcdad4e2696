/*
 * Defines two menu lists that load on demand from one shared module, and registers both for
 * preparation.
 */
import type { Feature } from "../../core/feature";
import { lazyScreen } from "../../lib/lazy";

export const AddMenuList = lazyScreen(
  () => import("../prepared"),
  (module) => module.AddMenuList,
);
export const ChannelMenuList = lazyScreen(
  () => import("../prepared"),
  (module) => module.ChannelMenuList,
);

export const sidebar: Feature = { prepare: [AddMenuList, ChannelMenuList] };

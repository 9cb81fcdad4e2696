/*
 * Describes the message actions as a feature: starting it starts the menus. Both bars load on
 * demand, but only `MessageActionBar` is listed for preparing.
 */
import type { Feature } from "../../core/feature";
import { lazyScreen } from "../../lib/lazy";
import { startMessageMenus } from "./message-menus";

export const MessageActionBar = lazyScreen(
  () => import("../prepared"),
  (module) => module.MessageActionBar,
);

export const TouchedMessageBar = lazyScreen(
  () => import("./TouchedMessageBar"),
  (module) => module.TouchedMessageBar,
);

export const messageActions: Feature = { start: startMessageMenus, prepare: [MessageActionBar] };

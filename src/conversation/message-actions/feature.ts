import type { Feature } from "../../core/feature";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import { startMessageMenus } from "./message-menus";

export const MessageActionBar = lazyScreen(
  () => withEnglish(import("./MessageActionBar"), () => import("./english")),
  (module) => module.MessageActionBar,
);

export const messageActions: Feature = { start: startMessageMenus, prepare: [MessageActionBar] };

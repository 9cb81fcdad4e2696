import type { Feature } from "../../core/feature";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";

const loadEnglish = () => import("./english");
export const TitleMenu = lazyScreen(
  () => withEnglish(import("./TitleMenu"), loadEnglish),
  (module) => module.TitleMenu,
);
export const MobileConversationMenu = lazyScreen(
  () => withEnglish(import("./MobileConversationMenu"), loadEnglish),
  (module) => module.MobileConversationMenu,
);

export const conversationHeader: Feature = { prepare: [TitleMenu, MobileConversationMenu] };

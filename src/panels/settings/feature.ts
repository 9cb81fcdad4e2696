import type { Feature } from "../../core/feature";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";

const MyPage = lazyScreen(
  () => withEnglish(import("./MyPage"), () => import("./english")),
  (module) => module.MyPage,
);

export const settings: Feature = { screens: { "my-page": { place: "dialog", Screen: MyPage } } };

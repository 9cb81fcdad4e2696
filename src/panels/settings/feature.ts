import type { Feature } from "../../core/feature";
import { lazyScreen } from "../../lib/lazy";

const MyPage = lazyScreen(
  () => import("./MyPage"),
  (module) => module.MyPage,
);

export const settings: Feature = { screens: { "my-page": { place: "dialog", Screen: MyPage } } };

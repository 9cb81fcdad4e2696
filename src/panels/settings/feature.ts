import type { Feature } from "../../core/feature";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";

const MyPageDialog = lazyScreen(
  () =>
    withEnglish(
      import("./MyPageDialog"),
      () => import("../custom-status/english"),
      () => import("./english"),
    ),
  (module) => module.MyPageDialog,
);

export const settings: Feature = { screens: { "my-page": { place: "dialog", Screen: MyPageDialog } } };

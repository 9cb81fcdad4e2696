import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";

/** Stands in the personal settings, and in a mailbox without accounts. */
export const MailSettings = lazyScreen(
  () =>
    withEnglish(
      import("./MailSettings"),
      () => import("../english"),
      () => import("./english"),
    ),
  (module) => module.MailSettings,
);

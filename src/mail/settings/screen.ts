import { lazyScreen } from "../../lib/lazy";

/** Stands in the personal settings, and in a mailbox without accounts. */
export const MailSettings = lazyScreen(
  () => import("./MailSettings"),
  (module) => module.MailSettings,
);

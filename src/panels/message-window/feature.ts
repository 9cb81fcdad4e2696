import type { Feature } from "../../core/feature";
import { withEnglish } from "../../language/english-tables";
import { MessageWindowSwitch } from "./MessageWindowSwitch";

export const messageWindow: Feature = {
  places: { header: MessageWindowSwitch },
  later: () => withEnglish(import("./later"), () => import("./english")),
};

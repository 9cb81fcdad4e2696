import type { TriggerMode } from "../../contracts/console/webhooks";
import type { KnownText } from "../../language/texts";

/** How the first word of a message is compared with the trigger words. */
export const triggerModes: Readonly<Record<TriggerMode, KnownText>> = {
  exact: "첫 단어 정확히 일치",
  starts_with: "첫 단어 접두사 일치",
};

/*
 * Puts the switch in the header and keeps the window's own code behind a dynamic import.
 */
import type { Feature } from "../../core/feature";
import { MessageWindowSwitch } from "./MessageWindowSwitch";

export const messageWindow: Feature = {
  places: { header: MessageWindowSwitch },
  later: () => import("./later"),
};

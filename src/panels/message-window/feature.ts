import type { Feature } from "../../core/feature";
import { MessageWindowSwitch } from "./MessageWindowSwitch";
import { startMessagePip } from "./message-pip";

export const messageWindow: Feature = {
  start: startMessagePip,
  places: { header: MessageWindowSwitch },
};

import type { Feature } from "../../core/feature";
import { startMessagePip } from "./message-pip";

export const messageWindow: Feature = { start: startMessagePip };

import type { Feature } from "../../core/feature";
import { startMessageMenus } from "./message-menus";

export const messageActions: Feature = { start: startMessageMenus };

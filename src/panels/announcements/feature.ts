import type { Feature } from "../../core/feature";
import { startAnnouncements } from "./announcements";

export const announcements: Feature = { start: startAnnouncements };

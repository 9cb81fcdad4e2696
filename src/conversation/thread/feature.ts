import type { Feature } from "../../core/feature";
import { ThreadPanel } from "./ThreadPanel";

export const thread: Feature = { panels: { thread: ThreadPanel } };

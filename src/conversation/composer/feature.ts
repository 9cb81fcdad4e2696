import type { Feature } from "../../core/feature";
import { rescueEdit } from "./editing";

export const composer: Feature = { on: { messageDeleted: rescueEdit } };

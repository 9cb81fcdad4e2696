import type { Feature } from "../core/feature";
import { movingCall } from "./moving-call";

// A call that rings may come a moment after the first conversation, which needs none of this.
export const calls: Feature = {
  later: () => import("./later"),
  isUrgent: () => movingCall.exists,
};

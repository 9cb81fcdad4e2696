import type { Feature } from "../core/feature";
import { withEnglish } from "../language/english-tables";

// A call that rings may come a moment after the first conversation, which needs none of this.
export const calls: Feature = {
  later: () => withEnglish(import("./later"), () => import("./english")),
};

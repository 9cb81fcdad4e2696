import type { Feature } from "../../core/feature";
import { withEnglish } from "../../language/english-tables";

export const documents: Feature = {
  later: () => withEnglish(import("./later"), () => import("./english")),
};

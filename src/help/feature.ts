import type { Feature } from "../core/feature";
import { withEnglish } from "../language/english-tables";

export const help: Feature = { later: () => withEnglish(import("./later"), () => import("./english")) };

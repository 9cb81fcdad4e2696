import type { Feature } from "../../core/feature";
import { guardStrayPresses } from "./stray-presses";

/** What looks after the person's hands and ears on the whole page, whatever is open. */
export const care: Feature = { start: guardStrayPresses, later: () => import("./later") };

import type { Feature } from "../../core/feature";

/** What looks after the person's hands and ears on the whole page, whatever is open. */
export const care: Feature = { later: () => import("./later") };

import { createContext } from "react";

/** Whether the sign-in stands over an open team whose session has ended while somebody may have been writing. */
export const SessionEnd = createContext(false);

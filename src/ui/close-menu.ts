import { createContext } from "react";

/** Closes the floating menu around an entry; absent where the entries stand in the page. */
export const CloseMenu = createContext<(() => void) | undefined>(undefined);

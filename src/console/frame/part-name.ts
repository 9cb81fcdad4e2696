import { createContext } from "react";

/** What the page is called, or the entry that it shows beside its list. */
export const PartName = createContext("");

import { createContext } from "react";

/**
 * Whether what is drawn here is in sight or about to be. In a long list, whatever loads, measures or follows
 * something waits until then: a thousand waiting pictures and observers would slow down every frame.
 */
export const Nearness = createContext(true);

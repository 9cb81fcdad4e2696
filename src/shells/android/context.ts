import { createContext, useContext } from "react";
import { useStore } from "zustand";
import type { MobileCore, MobileState } from "./mobile-core";

export const MobileContext = createContext<MobileCore | undefined>(undefined);

export function useMobileCore(): MobileCore {
  const app = useContext(MobileContext);
  if (app === undefined) throw new Error("Only a part of the app's own screen can use its state");
  return app;
}

/** Draws again when the selected value changes; a selector gives what the state holds, or a plain value. */
export function useMobileState<Value>(selector: (state: MobileState) => Value): Value {
  return useStore(useMobileCore().store, selector);
}

import { createContext, useContext } from "react";
import { useStore } from "zustand";
import { defaultPreferences, type Preferences } from "../contracts/account";
import type { Language } from "../language/translate";
import { useShownLanguage } from "../language/useShownLanguage";
import type { Core, WorkspaceState } from "./core";

/** Set once when the workspace mounts, so reading it never causes a redraw. */
export const WorkspaceContext = createContext<Core | undefined>(undefined);

/** The open team, whose state and operations every screen of the workspace may use. */
export function useCore(): Core {
  const core = useContext(WorkspaceContext);
  if (core === undefined) throw new Error("Only a part of the workspace can use its state");
  return core;
}

/**
 * Draws again when the selected value changes and at no other time. The selector must return something that
 * the state holds, or a plain value: a new object at every call would redraw for ever.
 */
export function useSlice<T>(selector: (state: WorkspaceState) => T): T {
  return useStore(useCore().store, selector);
}

/** What the person has chosen, and the defaults until that is known. */
export function usePreferences(): Preferences {
  return useSlice(({ account }) => account.me?.preferences ?? defaultPreferences);
}

export function useWorkspaceLanguage(): Language {
  const core = useCore();
  return useShownLanguage(useSlice(() => core.language));
}

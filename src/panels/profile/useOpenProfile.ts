import { useCallback } from "react";
import { useCore } from "../../core/context";
import { openProfilePopover } from "./open-profile";

/** Opens a person's profile beside their row; one function for all rows of a list. */
export function useOpenProfile(): (userId: string, row: HTMLElement) => void {
  const core = useCore();
  return useCallback((userId, row) => openProfilePopover(core, userId, row), [core]);
}

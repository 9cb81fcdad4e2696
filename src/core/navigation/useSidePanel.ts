import { useSlice } from "../context";
import { getShownPanelName } from "./view";

/** The name of the one panel that stands beside the conversation. */
export function useSidePanel(): string | undefined {
  return useSlice(({ view }) => getShownPanelName(view));
}

import { useSlice } from "../../core/context";
import { isDirectMessage } from "../../core/navigation/view";

/** What the panel beside a conversation shows of it. */
export const infoPanelViews = [
  "info",
  "notifications",
  "members",
  "pins",
  "media",
  "files",
  "links",
] as const;
export type InfoPanelView = (typeof infoPanelViews)[number];

export function useInfoView(): InfoPanelView {
  return useSlice(({ view }) => {
    const wanted = infoPanelViews.find((name) => name === view.panel?.subject) ?? "info";
    // Only channels have levels of notification; the view may still be open from one.
    return wanted === "notifications" && isDirectMessage(view) ? "info" : wanted;
  });
}

import { useSlice } from "../../core/context";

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
  return useSlice(({ view: { panel } }) => infoPanelViews.find((name) => name === panel?.subject) ?? "info");
}

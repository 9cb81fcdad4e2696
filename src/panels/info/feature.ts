/*
 * Opens and toggles the info panel, binds two shortcuts to it for channels, and carries its state
 * over between sessions. Once started, a watch on the view's panel writes to persistent storage,
 * under a key per user, whether the info panel is open and at which view. restorePanel reads the
 * same entry back.
 */
import * as z from "zod/mini";
import type { Core } from "../../core/core";
import type { Feature } from "../../core/feature";
import { openPanel, togglePanel } from "../../core/navigation/navigate";
import { getShownChannel } from "../../core/navigation/view";
import { watch } from "../../core/watch";
import { lazyScreen } from "../../lib/lazy";
import { parseJson } from "../../lib/parse-json";
import { readStorageItem, writeStorageItem } from "../../lib/storage";
import { type InfoPanelView, infoPanelViews } from "./info-panel";

const InfoPanel = lazyScreen(
  () => import("./InfoPanel"),
  (module) => module.InfoPanel,
);

/** Shows what the open conversation is about, who is in it or what they have shared. */
export function openInfo(core: Core, view: InfoPanelView = "info"): void {
  openPanel(core, { name: "info", subject: view });
}

export function toggleInfo(core: Core): void {
  togglePanel(core, { name: "info", subject: "info" });
}

const storageKey = (userId: string) => `pellora-info-panel:${userId}`;
/**
 * Only an open panel parses: a stored {"open":false} fails on the literal, so restorePanel gives
 * undefined. An unknown view falls back to "info" instead of failing.
 */
const StoredPanel = z.object({
  open: z.literal(true),
  view: z.catch(z.enum(infoPanelViews), "info"),
});

/** Only channels have something to tell by a key: the browser keeps it elsewhere. */
function toggleChannelInfo(core: Core): unknown {
  const { team, view } = core.state;
  // Gives false without toggling where no channel is shown, and undefined after a toggle.
  return getShownChannel(team.bootstrap, view) !== undefined && toggleInfo(core);
}

export const info: Feature = {
  shortcuts: { "primary+alt+i": toggleChannelInfo, "primary+.": toggleChannelInfo },
  panels: { info: InfoPanel },
  restorePanel({ userId }) {
    const { data } = StoredPanel.safeParse(parseJson(readStorageItem("persistent", storageKey(userId))));
    return data && { name: "info", subject: data.view };
  },
  start: (core) =>
    watch(
      core,
      ({ view }) => view.panel,
      (panel) => {
        // Another panel in its place counts as closed, too.
        const open = panel?.name === "info";
        const stored = open ? { open, view: panel.subject } : { open };
        writeStorageItem("persistent", storageKey(core.userId), JSON.stringify(stored));
      },
    ),
};

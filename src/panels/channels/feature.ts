/*
 * Ties the channel dialogs to the app and loads their code by dynamic import. Creating and
 * managing are registered as screens under a name, while the functions here open the other dialogs
 * directly, with the channel and the field or action concerned as props.
 */
import type { Channel } from "../../contracts/conversations";
import type { Core } from "../../core/core";
import type { Feature } from "../../core/feature";
import { openDialog, openTeamDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";
import type { ChannelConfirmAction } from "./ChannelConfirmDialog";
import type { ChannelEditField } from "./channel-details";

/**
 * The second function picks the component out of the loaded module. Four dialogs share one module,
 * so the import for one of them brings the code of the others along.
 */
const CreateChannelDialog = lazyScreen(
  () => import("../prepared"),
  (module) => module.CreateChannelDialog,
);
const BrowseChannelsDialog = lazyScreen(
  () => import("../prepared"),
  (module) => module.BrowseChannelsDialog,
);
const ChannelEditDialog = lazyScreen(
  () => import("../prepared"),
  (module) => module.ChannelEditDialog,
);
const ChannelConfirmDialog = lazyScreen(
  () => import("../prepared"),
  (module) => module.ChannelConfirmDialog,
);
/**
 * This one comes from a module of its own and does not stand in the prepare list below.
 */
const ChannelManagementDialog = lazyScreen(
  () => import("./ChannelManagementDialog"),
  (module) => module.ChannelManagementDialog,
);

/** Renames a channel, or edits its purpose or its header. */
export function editChannel(core: Core, channel: Channel, field: ChannelEditField): void {
  openDialog(core, ChannelEditDialog, { channel, field });
}

/** Archives a channel or brings it back, or makes it public or private, if the person confirms it. */
export function confirmChannelAction(core: Core, channel: Channel, action: ChannelConfirmAction): void {
  openDialog(core, ChannelConfirmDialog, { channel, action });
}

export function browseChannels(core: Core): void {
  // Browsing concerns no single channel, hence the opener for the team and empty props.
  openTeamDialog(core, BrowseChannelsDialog, {});
}

export const channels: Feature = {
  screens: {
    "channel-create": { place: "dialog", Screen: CreateChannelDialog },
    "channel-management": { place: "dialog", Screen: ChannelManagementDialog },
  },
  prepare: [CreateChannelDialog, BrowseChannelsDialog, ChannelEditDialog, ChannelConfirmDialog],
};

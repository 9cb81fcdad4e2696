import type { Channel } from "../../contracts/conversations";
import type { Core } from "../../core/core";
import type { Feature } from "../../core/feature";
import { openDialog } from "../../core/navigation/dialogs";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import type { ChannelConfirmAction } from "./ChannelConfirmDialog";
import type { ChannelEditField } from "./channel-details";

const load = () => withEnglish(import("./ChannelDialogs"), () => import("./english"));
const ConfirmChannelAction = lazyScreen(load, (module) => module.ConfirmChannelAction);
const EditChannel = lazyScreen(load, (module) => module.EditChannel);
const BrowseChannels = lazyScreen(load, (module) => module.BrowseChannels);
const CreateChannel = lazyScreen(load, (module) => module.CreateChannel);
const ManageChannels = lazyScreen(load, (module) => module.ManageChannels);

/** Asks before a channel is archived, brought back, or made public or private. */
export function confirmChannelAction(core: Core, channel: Channel, action: ChannelConfirmAction): void {
  openDialog(core, ConfirmChannelAction, { channel, action });
}

export function editChannel(core: Core, channel: Channel, field: ChannelEditField): void {
  openDialog(core, EditChannel, { channel, field });
}

export function browseChannels(core: Core): void {
  openDialog(core, BrowseChannels, {});
}

export const channels: Feature = {
  screens: {
    "channel-create": { place: "dialog", Screen: CreateChannel },
    "channel-management": { place: "dialog", Screen: ManageChannels },
  },
  prepare: [ConfirmChannelAction, EditChannel, BrowseChannels, CreateChannel],
};

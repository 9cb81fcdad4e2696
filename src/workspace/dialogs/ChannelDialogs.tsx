/*
 * Renders the channel dialogs that the shared state calls for, several at once if it says so. Five
 * of them hang on the `overlays` slice and close by patching their own field back; creating and
 * managing channels hang on the `view` and close through `closeOverlayRoute`. What a dialog has
 * done is passed to the actions, so the component keeps no state of its own.
 */
import { useActions, useCore, useSlice } from "../../core/context";
import type { OverlayState } from "../../core/navigation/overlays";
import { getShownChannel } from "../../core/navigation/view";
import { lazyScreen } from "../../lib/lazy";
import { buildChannelSettingsPath } from "../../lib/routes";
import { BrowseChannelsDialog } from "../../panels/channels/BrowseChannelsDialog";
import { ChannelConfirmDialog } from "../../panels/channels/ChannelConfirmDialog";
import { ChannelEditDialog } from "../../panels/channels/ChannelEditDialog";
import { CreateChannelDialog } from "../../panels/channels/CreateChannelDialog";
import { CreateCategoryDialog } from "../../panels/sidebar/CreateCategoryDialog";
import { MoveChannelCategoryDialog } from "../../panels/sidebar/MoveChannelCategoryDialog";

/**
 * Its code is imported apart from this module, while the other six dialogs come with it.
 */
const ChannelManagementDialog = lazyScreen(
  () => import("../../panels/channels/ChannelManagementDialog"),
  (module) => module.ChannelManagementDialog,
);

/**
 * Tells whether a dialog is open that takes the shown channel. Browsing, creating and managing
 * channels do without it and are not asked about here.
 */
function isAboutChannel({
  moveCategory,
  createCategory,
  channelEdit,
  channelConfirm,
}: OverlayState): boolean {
  // `channelEdit` and `channelConfirm` hold a value while open, not a flag, so either one being
  // set makes the comparison true.
  return moveCategory || createCategory || (channelEdit ?? channelConfirm) !== undefined;
}

/** The dialogs that begin, change and sort channels. */
export function ChannelDialogs() {
  const core = useCore();
  const actions = useActions();
  // While none of these dialogs is open the selector gives undefined, so changes to the shown
  // channel leave this slice alone. Another dialog that needs the channel has to be added to
  // `isAboutChannel`, or it gets undefined here.
  const channel = useSlice(({ team, view, overlays }) =>
    isAboutChannel(overlays) ? getShownChannel(team.bootstrap, view) : undefined,
  );
  const categories = useSlice(({ team }) => team.bootstrap.sidebarCategories);
  const isMoving = useSlice(({ overlays }) => overlays.moveCategory);
  // Serves both as the sign that the dialog is open and as the field it edits.
  const editedField = useSlice(({ overlays }) => overlays.channelEdit);
  const confirmedAction = useSlice(({ overlays }) => overlays.channelConfirm);
  const isCreatingCategory = useSlice(({ overlays }) => overlays.createCategory);
  const isBrowsing = useSlice(({ overlays }) => overlays.browseChannels);
  // This and the next come from the view, so closing has to go through the route: a patch of
  // `overlays` would leave both dialogs open.
  const isCreatingChannel = useSlice(({ view }) => view.createChannel);
  // An object while the dialog is open, so the test below does not depend on its `channelId`.
  const management = useSlice(({ view }) => view.channelManagement);
  // Moving, confirming and editing show nothing without a channel, even if their field is set; a
  // new category gets null instead and opens all the same. When confirmed, "archive" leads to
  // `toggleChannelArchived` and any other action to `toggleChannelVisibility`.
  return (
    <>
      {isMoving && channel && (
        <MoveChannelCategoryDialog
          channel={channel}
          categories={categories}
          onClose={() => core.patch("overlays", { moveCategory: false })}
          onMoved={(categoryId) => actions.takeMovedChannel(channel.id, categoryId)}
        />
      )}
      {confirmedAction && channel && (
        <ChannelConfirmDialog
          channel={channel}
          action={confirmedAction}
          onClose={() => core.patch("overlays", { channelConfirm: undefined })}
          onConfirm={() =>
            confirmedAction === "archive"
              ? actions.toggleChannelArchived(channel)
              : actions.toggleChannelVisibility(channel)
          }
        />
      )}
      {editedField && channel && (
        <ChannelEditDialog
          channel={channel}
          field={editedField}
          onClose={() => core.patch("overlays", { channelEdit: undefined })}
          onSave={(details) => actions.saveChannelDetails(channel.id, details)}
        />
      )}
      {isCreatingCategory && (
        <CreateCategoryDialog
          channel={channel ?? null}
          onClose={() => core.patch("overlays", { createCategory: false })}
          onCreated={actions.takeCreatedCategory}
        />
      )}
      {isBrowsing && (
        <BrowseChannelsDialog
          onClose={() => core.patch("overlays", { browseChannels: false })}
          onJoined={actions.takeJoinedChannel}
          onOpenChannel={(id) => actions.openConversation(id, "channel")}
        />
      )}
      {isCreatingChannel && (
        <CreateChannelDialog onClose={actions.closeOverlayRoute} onCreate={actions.createChannel} />
      )}
      {management && (
        <ChannelManagementDialog
          currentUserId={core.userId}
          initialChannelId={management.channelId}
          onChannelChanged={actions.applyChannelChange}
          onSelectedChannel={(id) => actions.navigate(buildChannelSettingsPath(id), true)}
          onClose={actions.closeOverlayRoute}
        />
      )}
    </>
  );
}

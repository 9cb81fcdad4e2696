/*
 * Renders the dialogs for moving a channel, creating a category, browsing or creating channels and
 * starting a direct message. Flags in the store decide which of them show, and closing one clears
 * its flag or goes through a route action. What a dialog achieves is handed to the workspace
 * actions.
 */
import { BrowseChannelsDialog } from "../../conversation/sidebar/BrowseChannelsDialog";
import { CreateCategoryDialog } from "../../conversation/sidebar/CreateCategoryDialog";
import { CreateChannelDialog } from "../../conversation/sidebar/CreateChannelDialog";
import { MoveChannelCategoryDialog } from "../../conversation/sidebar/MoveChannelCategoryDialog";
import { NewDirectMessageDialog } from "../../conversation/sidebar/NewDirectMessageDialog";
import { useActions, useCore, useSlice, useWorkspaceLanguage } from "../core/context";
import { getShownChannel } from "../state/view";

/** The dialogs that begin, change and sort conversations. */
export function ChannelDialogs() {
  const core = useCore();
  const actions = useActions();
  const language = useWorkspaceLanguage();
  // The shown channel is looked up just while one of the two dialogs that use it is open;
  // otherwise the selector gives undefined.
  const channel = useSlice(({ team, view, overlays }) =>
    overlays.moveCategory || overlays.createCategory ? getShownChannel(team.bootstrap, view) : undefined,
  );
  const categories = useSlice(({ team }) => team.bootstrap.sidebarCategories);
  // This flag alone is not enough: without a shown channel the move dialog stays away.
  const isMoving = useSlice(({ overlays }) => overlays.moveCategory);
  // Unlike moving, creating a category works without a channel, and the dialog then receives null.
  // The flags are independent, so this dialog can show together with the move dialog.
  const isCreatingCategory = useSlice(({ overlays }) => overlays.createCategory);
  const isBrowsing = useSlice(({ overlays }) => overlays.browseChannels);
  // This flag and the next one live in the view instead of the overlays, and their dialogs close
  // through closeOverlayRoute, not through a patch of the flag here.
  const isCreatingChannel = useSlice(({ view }) => view.createChannel);
  const isWriting = useSlice(({ view }) => view.newDirectMessage);
  return (
    <>
      {isMoving && channel && (
        <MoveChannelCategoryDialog
          channel={channel}
          categories={categories}
          language={language}
          onClose={() => core.patch("overlays", { moveCategory: false })}
          onMoved={(categoryId) => actions.takeMovedChannel(channel.id, categoryId)}
        />
      )}
      {isCreatingCategory && (
        <CreateCategoryDialog
          channel={channel ?? null}
          language={language}
          onClose={() => core.patch("overlays", { createCategory: false })}
          onCreated={actions.takeCreatedCategory}
        />
      )}
      {isBrowsing && (
        <BrowseChannelsDialog
          language={language}
          onClose={() => core.patch("overlays", { browseChannels: false })}
          onJoined={actions.takeJoinedChannel}
          onOpenChannel={(id) => actions.openConversation(id, "channel")}
        />
      )}
      {isCreatingChannel && (
        <CreateChannelDialog
          language={language}
          onClose={actions.closeOverlayRoute}
          onCreate={actions.createChannel}
        />
      )}
      {isWriting && (
        <NewDirectMessageDialog
          language={language}
          onClose={actions.closeOverlayRoute}
          onCreate={actions.createDirectMessage}
        />
      )}
    </>
  );
}

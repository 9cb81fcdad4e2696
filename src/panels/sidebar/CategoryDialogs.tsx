/*
 * Connects the two category dialogs to the store: each looks up its channel in the team, takes its
 * way to close from the dialog layer and hands the outcome on together with the core.
 */
import { useCore, useSlice } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { findChannel } from "../../core/team/team";
import { CreateCategoryDialog } from "./CreateCategoryDialog";
import { addCreatedCategory, showMovedChannel } from "./categories";
import { MoveChannelCategoryDialog } from "./MoveChannelCategoryDialog";

export function CreateCategory() {
  const core = useCore();
  // Taken from the open conversation; where no channel is found for it, the dialog gets null.
  const channel = useSlice(({ team, view }) => findChannel(team.bootstrap, view.conversation?.id));
  return (
    <CreateCategoryDialog
      channel={channel ?? null}
      onClose={useDialogClose()}
      onCreated={(category, channelId) => addCreatedCategory(core, category, channelId)}
    />
  );
}

export function MoveToCategory({ channelId }: { channelId: string }) {
  const core = useCore();
  // Without a channel of this id nothing is rendered, so one that vanishes meanwhile takes the
  // open dialog with it.
  const channel = useSlice(({ team }) => findChannel(team.bootstrap, channelId));
  const categories = useSlice(({ team }) => team.bootstrap.sidebarCategories);
  const close = useDialogClose();
  return (
    channel && (
      <MoveChannelCategoryDialog
        channel={channel}
        categories={categories}
        onClose={close}
        onMoved={(categoryId) => showMovedChannel(core, channelId, categoryId)}
      />
    )
  );
}

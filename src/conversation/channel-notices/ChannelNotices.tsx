/*
 * Connects the announcements dialog to the app: the entries come from the notice state, the times
 * follow the person's preferences, and choosing one leads to its message.
 */
import { useCore, usePreferences } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { dateTimeFormat } from "../../lib/format";
import { ChannelAnnouncementsDialog } from "./ChannelAnnouncementsDialog";
import { noticeState, openChannelNotice } from "./channel-notices";

export function ChannelNotices() {
  const core = useCore();
  const clock = usePreferences();
  const notices = useFeatureState(noticeState, ({ list }) => list);
  const close = useDialogClose();
  return (
    <ChannelAnnouncementsDialog
      announcements={notices}
      formatTime={(time) => dateTimeFormat("time", clock).format(Date.parse(time))}
      onOpen={(notice) => {
        // The dialog does not close itself on a choice, so that is done here before the jump.
        close();
        openChannelNotice(core, notice);
      }}
      onClose={close}
    />
  );
}

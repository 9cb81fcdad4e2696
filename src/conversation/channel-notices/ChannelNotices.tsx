import { useCore, usePreferences, useSlice } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { dateTimeFormat } from "../../lib/format";
import { ChannelAnnouncementsDialog } from "./ChannelAnnouncementsDialog";
import { openChannelNotice } from "./channel-notices";

export function ChannelNotices() {
  const core = useCore();
  const clock = usePreferences();
  const notices = useSlice(({ conversation }) => conversation.notices);
  const close = useDialogClose();
  return (
    <ChannelAnnouncementsDialog
      announcements={notices}
      formatTime={(time) => dateTimeFormat("time", clock).format(Date.parse(time))}
      onOpen={(notice) => {
        close();
        openChannelNotice(core, notice);
      }}
      onClose={close}
    />
  );
}

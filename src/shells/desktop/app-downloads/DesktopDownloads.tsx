/*
 * Connects the downloads dialog to the dialog layer, whose close function it passes on.
 */
import { useDialogClose } from "../../../core/navigation/DialogLayer";
import { DesktopDownloadsDialog } from "./DesktopDownloadsDialog";

export function DesktopDownloads() {
  return <DesktopDownloadsDialog onClose={useDialogClose()} />;
}

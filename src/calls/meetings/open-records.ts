/*
 * Puts the records dialog behind a dynamic import, so that callers open it through one function,
 * with props typed from the component itself.
 */
import type { ComponentProps } from "react";
import type { Core } from "../../core/core";
import { openDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";

const MeetingRecordsDialog = lazyScreen(
  () => import("./MeetingRecordsDialog"),
  (module) => module.MeetingRecordsDialog,
);

/** Shows what was written or said in a meeting. */
export function openMeetingRecords(core: Core, records: ComponentProps<typeof MeetingRecordsDialog>): void {
  openDialog(core, MeetingRecordsDialog, records);
}

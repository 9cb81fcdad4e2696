/*
 * Wraps the directory dialog and, on unmount, moves the focus to the composer if a direct message
 * was created here, except on touch screens.
 */
import { useCallback, useEffect, useRef } from "react";
import { useCore } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { focusComposer } from "../../core/navigation/focus-composer";
import { createDirectMessage } from "../../core/team/conversations";
import { isTouchScreen } from "../../lib/screen";
import { OrganizationDirectoryDialog } from "./OrganizationDirectoryDialog";

export function OrganizationDirectory() {
  const core = useCore();
  const close = useDialogClose();
  // A ref, so that the cleanup reads the latest value without a render.
  const isWriting = useRef(false);
  const message = useCallback(
    async (userId: string) => {
      await createDirectMessage(core, { participantUserIds: [userId] });
      // Comes after the await: a request that fails leaves it false.
      isWriting.current = true;
    },
    [core],
  );
  useEffect(
    () => () => {
      // Behind the dialog the conversation could not take the focus.
      if (isWriting.current && !isTouchScreen()) focusComposer(core);
    },
    [core],
  );
  return <OrganizationDirectoryDialog accountId={core.accountKey} onClose={close} onDirect={message} />;
}

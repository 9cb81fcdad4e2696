export interface SendKey {
  key: string;
  shiftKey: boolean;
  controlOrMetaKey: boolean;
  /** The person's preference. */
  enterToSend: boolean;
  /** The page runs inside the Android app, where only the button sends. */
  nativeWebShell: boolean;
}

/** Whether a key press in the composer sends the message. */
export function shouldSendOnEnter(press: SendKey): boolean {
  if (press.nativeWebShell || press.key !== "Enter") return false;
  return press.enterToSend ? !press.shiftKey : press.controlOrMetaKey;
}

export interface EditKey {
  key: string;
  /** Alt, Ctrl, Meta or Shift is held. */
  hasModifier: boolean;
  isComposing: boolean;
  isEditing: boolean;
  hasText: boolean;
  hasAttachments: boolean;
  isSending: boolean;
  canEditLastMessage: boolean;
}

/** Whether a key press in the empty composer opens the person's last message for editing. */
export function shouldEditLastMessage(press: EditKey): boolean {
  const isEmptyAndIdle =
    !press.isEditing && !press.hasText && !press.hasAttachments && !press.isSending && !press.isComposing;
  return press.key === "ArrowUp" && !press.hasModifier && isEmptyAndIdle && press.canEditLastMessage;
}

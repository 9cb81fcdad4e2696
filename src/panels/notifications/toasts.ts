/*
 * Holds at most one message toast and one reminder toast in a shared state, and takes each away
 * after its own time. Both functions patch the state first and then start a timer, whose clearing
 * goes through a guard of their own kind.
 */
import type { ConversationType } from "../../contracts/conversations";
import type { Message } from "../../contracts/messages";
import type { MessageNotification } from "../../contracts/notifications";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";

const messageToastMs = 5000;
const reminderToastMs = 8000;

interface MessageToast {
  message: Message;
  conversationName: string;
  conversationType: ConversationType;
  target: string;
  organizationId: string;
}

interface ToastState {
  message: MessageToast | undefined;
  reminder: MessageNotification | undefined;
}

/** What has just come from elsewhere; it shows for a moment. */
export const toastState = new FeatureState<ToastState>(() => ({ message: undefined, reminder: undefined }));

/**
 * Patches the message alone, so a reminder on show is not ended by this call.
 */
export function showMessageToast(core: Core, message: MessageToast): void {
  toastState.patch(core, { message });
  const guard = core.guards.latest("message toast");
  // Without the guard, a toast shown at second 4 would vanish at second 5, with the timer of one
  // shown at 0.
  setTimeout(() => guard.apply(() => toastState.patch(core, { message: undefined })), messageToastMs);
}

/** A reminder takes the place of a new message. */
export function showReminderToast(core: Core, reminder: MessageNotification): void {
  toastState.patch(core, { message: undefined, reminder });
  const guard = core.guards.latest("reminder toast");
  setTimeout(() => guard.apply(() => toastState.patch(core, { reminder: undefined })), reminderToastMs);
}

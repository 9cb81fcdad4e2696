import type { Core } from "../core/core";
import { forgoNotifications } from "../storage/notification-prompt";

/** Lets the browser ask the person for leave to show notifications; a refusal ends the matter. */
export async function askForNotifications(core: Core): Promise<void> {
  const answer = await Notification.requestPermission();
  if (answer === "granted") core.patch("notices", { permissionPrompt: false });
  else dismissPermissionPrompt(core);
}

export function dismissPermissionPrompt(core: Core): void {
  core.patch("notices", { permissionPrompt: false });
  forgoNotifications(core.userId);
}

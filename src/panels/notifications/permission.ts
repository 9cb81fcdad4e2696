import type { Core } from "../../core/core";
import { canAskForNotifications, forgoNotifications } from "./notification-prompt";

/** Lets the browser ask the person for leave to show notifications; a refusal ends the matter. */
export async function askForNotifications(core: Core): Promise<void> {
  const answer = await Notification.requestPermission();
  if (answer === "granted") core.patch("notices", { permissionPrompt: false });
  else dismissPermissionPrompt(core);
}

/** Takes the offer away once the browser has its answer, whoever asked: the settings may, too. */
export function startFollowingPermission(core: Core): () => void {
  const life = new AbortController();
  // To ask for the permission itself at every change of the state would hold each of them up.
  followPermission(life.signal, () =>
    core.patch("notices", { permissionPrompt: canAskForNotifications(core.userId) }),
  ).catch(() => {
    // A browser that cannot tell keeps the offer until somebody takes it or puts it away.
  });
  return () => life.abort();
}

async function followPermission(signal: AbortSignal, onChange: () => void): Promise<void> {
  const status = await navigator.permissions.query({ name: "notifications" });
  status.addEventListener("change", onChange, { signal });
}

export function dismissPermissionPrompt(core: Core): void {
  core.patch("notices", { permissionPrompt: false });
  forgoNotifications(core.userId);
}

import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { readStorageItem, writeStorageItem } from "../../lib/storage";

const promptKey = (userId: string) => `pellora-notify-prompt:${userId}`;

/** Whether the browser still waits for a first answer that the person has not declined to give. */
function canAsk({ userId }: Core): boolean {
  const isOpen = "Notification" in globalThis && Notification.permission === "default";
  return isOpen && readStorageItem("persistent", promptKey(userId)) !== "dismissed";
}

/** Whether to offer that the browser asks the person for permission to show notifications. */
export const permissionOffer = new FeatureState((core) => ({ isOpen: canAsk(core) }));

/** Lets the browser ask the person; a refusal ends the matter. */
export async function askForNotifications(core: Core): Promise<void> {
  const answer = await Notification.requestPermission();
  if (answer === "granted") permissionOffer.patch(core, { isOpen: false });
  else declineNotifications(core);
}

/** Takes the offer away, and keeps this browser from making it to the person again. */
export function declineNotifications(core: Core): void {
  permissionOffer.patch(core, { isOpen: false });
  writeStorageItem("persistent", promptKey(core.userId), "dismissed");
}

/** Takes the offer away once the browser has its answer, whoever asked: the settings may, too. */
export function startFollowingPermission(core: Core): () => void {
  const life = new AbortController();
  // To ask for the permission itself at every change of the state would hold each of them up.
  followPermission(life.signal, () => permissionOffer.patch(core, { isOpen: canAsk(core) })).catch(() => {
    // A browser that cannot tell keeps the offer until somebody takes it or puts it away.
  });
  return () => life.abort();
}

async function followPermission(signal: AbortSignal, onChange: () => void): Promise<void> {
  const status = await navigator.permissions.query({ name: "notifications" });
  status.addEventListener("change", onChange, { signal });
}

import * as z from "zod/mini";
import { isNativeWebMode } from "./android";
import { holdListener } from "./hold-listener";
import { mayPageGo } from "./leave-page";
import { getNativePlugin } from "./native-plugins";
import { beginWaiting } from "./waiting";

export const PushAnswer = z.strictObject({ pending: z.boolean() });

const TappedPush = z.object({ serverId: z.uuid(), eventId: z.string() });

/**
 * Gives the page back to the app's own screens when a tapped notification waits there, unless the person would rather
 * keep what they have written here; returns the way out. Without a connection they would be shut out there, so the
 * notification waits for one as long as they do; `tellOffline` says so.
 */
export function watchPushNavigation(tellOffline: () => void): () => void {
  if (!isNativeWebMode()) return () => {};
  const MobileAuth = getNativePlugin("MobileAuth");
  const life = new AbortController();
  const { signal } = life;
  let handingOver = false;
  /** Whether the person still waits for what they have tapped. */
  let isAwaited = () => true;

  async function check(): Promise<void> {
    if (signal.aborted || handingOver) return;
    const { pending } = PushAnswer.parse(await MobileAuth.hasPushNavigation());
    if (signal.aborted || handingOver || !pending) return;
    if (!navigator.onLine) {
      isAwaited = beginWaiting();
      tellOffline();
      return;
    }
    let isGone = false;
    handingOver = true;
    try {
      if (isAwaited() && mayPageGo()) {
        await MobileAuth.returnToBootstrap();
        isGone = true;
      } else await forgetPush();
    } finally {
      handingOver = isGone;
    }
  }

  /** Whoever has stayed would not expect the notification to open at the next start of the app. */
  async function forgetPush(): Promise<void> {
    const { data: push } = TappedPush.safeParse(await MobileAuth.getPushNavigation());
    if (push) await MobileAuth.completePushNavigation(push);
  }

  // The app repeats the notice, so a failed check is made good by the next one.
  const checkQuietly = () => void check().catch(() => {});
  const followTap = () => {
    isAwaited = () => true;
    checkQuietly();
  };
  followTap();
  addEventListener("online", checkQuietly, { signal });
  holdListener(signal, MobileAuth.addListener("pushNavigationAvailable", followTap)).catch(() => {});
  return () => life.abort();
}

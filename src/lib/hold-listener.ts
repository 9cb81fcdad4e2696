import type { PluginListenerHandle } from "@capacitor/core";

/** Ends a subscription to the app's events with the signal, also when the app grants it only afterwards. */
export async function holdListener(
  signal: AbortSignal,
  registration: Promise<PluginListenerHandle>,
): Promise<void> {
  const handle = await registration;
  const remove = () => void handle.remove();
  if (signal.aborted) remove();
  else signal.addEventListener("abort", remove);
}

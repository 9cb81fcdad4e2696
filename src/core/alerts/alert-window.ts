import { serverNow } from "../../api/server-clock";

// What the server delivers late is no news; a sender's clock may run a little ahead.
const alertWindow = { past: 300_000, future: 60_000 };

/** Whether something was made so lately that it is worth an alert. */
export function isWithinAlertWindow(createdAt: string): boolean {
  const age = serverNow() - Date.parse(createdAt);
  return age <= alertWindow.past && age >= -alertWindow.future;
}

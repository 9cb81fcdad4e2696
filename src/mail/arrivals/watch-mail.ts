/*
 * Polls for new mail and tells the person about it. Each look reloads the accounts, dispatches the
 * mail-changed event, asks for the events after the stored cursor and moves that cursor on; what
 * is both new and recent goes to alertNewMail. The cursor in the mail state links one look to the
 * next, and null there means that none has finished yet.
 */
import { mailApi } from "../../api/mail";
import type { MailEventList } from "../../contracts/mail";
import { isWithinAlertWindow } from "../../core/alerts/alert-window";
import { playNotificationChime } from "../../core/alerts/chime";
import { mailChangedEvent } from "../../core/alerts/mail-changed";
import { isOutsideNotificationSchedule } from "../../core/alerts/schedule";
import { showSystemNotification } from "../../core/alerts/system-notifications";
import type { Core } from "../../core/core";
import { isPageInFocus } from "../../lib/page-focus";
import { startPolling } from "../../lib/polling";
import { buildMailPath } from "../../lib/routes";
import { askShell } from "../../lib/shell";
import { loadMailAccounts } from "../accounts";
import { mailState, noteMail } from "../mail-state";

const intervalMs = 30_000;

type Arrivals = MailEventList["events"];

/** Looks for new mail for as long as the team is open, also while nobody sees the page. */
export function watchMail(core: Core): () => void {
  return startPolling((signal) => look(core, signal), { intervalMs, runsHidden: true }).stop;
}

async function look(core: Core, signal: AbortSignal): Promise<void> {
  await loadMailAccounts(core);
  // The load takes no signal, so an end of the polling during it is noticed only here, before
  // anything is announced.
  signal.throwIfAborted();
  dispatchEvent(new Event(mailChangedEvent));

  const { arrivalCursor: cursor } = mailState.get(core);
  const answer = await mailApi.events(cursor, signal);
  signal.throwIfAborted();
  // Never moves back: with 9 known and 7 answered it stays 9. It is noted before the alerts, so
  // silenced mails count as seen, too.
  noteMail(core, { arrivalCursor: Math.max(cursor ?? 0, answer.cursor) });
  // What was there before the first look is no news.
  if (cursor === null) return;
  // Ids are strings and are compared as numbers, since "10" would sort before "9" as text.
  const isNew = ({ id, createdAt }: Arrivals[number]) =>
    Number(id) > cursor && isWithinAlertWindow(createdAt);
  alertNewMail(core, answer.events.filter(isNew));
}

/** Calls the person's attention to mails that have arrived, unless the app around the page does. */
function alertNewMail(core: Core, arrivals: Arrivals): void {
  // The last event is taken for the latest, which relies on the order of the list.
  const latest = arrivals.at(-1);
  const preferences = core.state.account.me?.preferences;
  if (latest === undefined || askShell("notifiesOfMail")) return;
  if (preferences !== undefined && isOutsideNotificationSchedule(preferences)) return;
  // Only an explicit false silences it; while the preferences are not loaded, the chime plays. It
  // also plays for somebody who is reading their mail.
  if (preferences?.notificationSound !== false) playNotificationChime();

  const isReading = core.state.view.route.kind === "mail" && isPageInFocus();
  if (preferences?.desktopNotifications === false || isReading) return;
  const count = arrivals.length;
  void showSystemNotification(core, {
    title: core.t("Pellora 메일"),
    body:
      count > 1
        ? core.t(`새 메일 ${count}통이 도착했습니다.`, `${count} new mails have arrived.`)
        : core.t("새 메일이 도착했습니다."),
    tag: "ondrel-personal-mail",
    target: buildMailPath(latest),
    organizationId: core.organizationId,
    silent: true,
  });
}

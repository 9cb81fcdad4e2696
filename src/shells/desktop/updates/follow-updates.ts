/*
 * Keeps the shared update state filled and carries out what the person asks of it. followUpdates
 * joins two sources: the shell's status reports and a repeated check that asks the shell for its
 * version and the server for its installers. Both write into desktopUpdate, from which
 * describeUpdate derives what the notice and the menu show. The other functions change that same
 * state, and those that need a derived value read it through readUpdate, so they judge by the same
 * rules as the screen.
 */
import { getDesktopDownloads } from "../../../api/downloads";
import type { Core } from "../../../core/core";
import { type DesktopBridge, getDesktopBridge, getDesktopPlatform } from "../../../lib/desktop";
import {
  type DesktopUpdateState,
  isDesktopUpdateState,
  readDesktopVersion,
} from "../../../lib/desktop-reports";
import { startPolling } from "../../../lib/polling";
import { followReport } from "../follow-report";
import { buildDesktopUpdateLinks, getMacArchitecture } from "./update-links";
import { describeUpdate, desktopUpdate } from "./update-state";

/**
 * Ten minutes between checks.
 */
const intervalMs = 600_000;
/** Coming back to the page is no reason to ask again so soon. */
const freshMs = 60_000;
/**
 * Fifteen seconds, after which the request for the downloads is aborted and the check counts as
 * failed.
 */
const requestTimeoutMs = 15_000;

/**
 * Derives the state afresh on each call, so a caller sees patches made just before it.
 */
function readUpdate(core: Core) {
  return describeUpdate(desktopUpdate.get(core), canRestart());
}

/** Whether the shell installs updates and asks the page before it restarts. */
export function canRestart(): boolean {
  const bridge = getDesktopBridge();
  // Both abilities are required. With one missing, describeUpdate reports automatic as false, the
  // notice offers links instead of a restart, and installUpdate returns without calling the shell.
  return bridge?.manageUpdate !== undefined && bridge.onBeforeUpdateRestart !== undefined;
}

/**
 * The running version is copied out of the status because comparisons read the version field, not
 * the status.
 */
function acceptStatus(core: Core, status: DesktopUpdateState): void {
  desktopUpdate.patch(core, { status, version: status.currentVersion });
}

/** Follows what the shell and the server know of newer versions of the app; returns the end. */
export function followUpdates(core: Core): () => void {
  const bridge = getDesktopBridge();
  // Outside the desktop app nothing is started, but the caller still gets a function that it can
  // call at the end.
  if (bridge === undefined) return () => {};
  // Makes the first check run: the time since then is infinite and so not below freshMs.
  let checkedAt = Number.NEGATIVE_INFINITY;
  const check = async () => {
    // After a success at 100,000 ms, a call at 150,000 is skipped and one at 160,000 goes ahead.
    // The monotonic clock keeps a change of the system time from stretching or cutting this span.
    if (performance.now() - checkedAt < freshMs) return;
    desktopUpdate.patch(core, { checking: true });
    const answer = await askForVersions(bridge);
    // A failed answer carries no version, so it does not overwrite a known one, but its empty
    // links take away the installers found earlier. Checking ends in the same patch, so no view
    // sees the new answer as still pending.
    desktopUpdate.patch(core, { ...answer, checking: false });
    // A failure leaves the old time in place, so it does not hold back the next attempt. The time
    // is taken after the answer, which makes the span count from when the data arrived.
    if (!answer.failed) checkedAt = performance.now();
  };

  const stopStatus = followReport("getUpdateStatus", "onUpdateStatus", isDesktopUpdateState, (status) =>
    acceptStatus(core, status),
  );
  const polling = startPolling(check, { intervalMs });
  return () => {
    stopStatus();
    polling.stop();
  };
}

async function askForVersions(bridge: DesktopBridge) {
  const platform = getDesktopPlatform();
  try {
    // The three questions run side by side, and one rejection fails the whole check. The
    // architecture cannot cause that, since getMacArchitecture turns its errors into an empty
    // text; a bridge without getVersion just yields undefined.
    const [version, downloads, architecture] = await Promise.all([
      bridge.getVersion?.(),
      getDesktopDownloads(AbortSignal.timeout(requestTimeoutMs)),
      getMacArchitecture(platform),
    ]);
    return {
      version: readDesktopVersion(version),
      links: buildDesktopUpdateLinks(downloads, platform, architecture),
      failed: false,
    };
  } catch {
    // Failure is returned as a value, so check still reaches the patch that ends checking.
    return { links: [], failed: true };
  }
}

/**
 * Overrides both a dismissal and a planned installation on quit, and holds until dismissUpdate
 * takes it back.
 */
export function showUpdate(core: Core): void {
  desktopUpdate.patch(core, { forcedVisible: true });
}

/**
 * Both fields are needed: the key silences the present news, and clearing forcedVisible ends an
 * explicit request. Putting away "1.4.2:available:" leaves "1.4.3:available:" free to appear.
 */
export function dismissUpdate(core: Core): void {
  desktopUpdate.patch(core, { dismissedKey: readUpdate(core).noticeKey, forcedVisible: false });
}

/** Installs the update by a restart now, or when the person quits the app; asked again, it does not. */
export async function installUpdate(core: Core, kind: "restart" | "on-quit"): Promise<void> {
  const { busy, automatic } = readUpdate(core);
  // Stops a second press while the first is under way, and a call where the shell does not manage
  // updates.
  if (busy || !automatic) return;
  // Set before the first await, so another call in the meantime already finds busy. An earlier
  // failure is cleared for the new attempt.
  desktopUpdate.patch(core, { busy: true, failed: false });
  try {
    const status = await getDesktopBridge()?.manageUpdate?.(kind);
    // The answer comes from outside the page, so it is stored only if it has the expected shape.
    if (isDesktopUpdateState(status)) acceptStatus(core, status);
    // Has to follow acceptStatus: the key is built from the current status, and one built from the
    // old status might not match the news that the new one makes. Taking back a planned
    // installation closes the notice as well.
    if (kind === "on-quit") dismissUpdate(core);
  } catch {
    desktopUpdate.patch(core, { failed: true });
  } finally {
    // Runs after success and failure alike; otherwise the buttons would stay disabled.
    desktopUpdate.patch(core, { busy: false });
  }
}

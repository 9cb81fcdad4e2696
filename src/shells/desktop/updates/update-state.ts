/*
 * Holds what is known about app updates and derives from it what can be said and offered. The
 * stored part is plain data, patched piece by piece from follow-updates. describeUpdate is a pure
 * function over it, called by the hook for the views and by the actions before they decide. Its
 * results are not stored, so they cannot fall behind the facts.
 */
import { FeatureState } from "../../../core/feature-state";
import type { DesktopUpdateState } from "../../../lib/desktop-reports";
import type { DesktopUpdateLink } from "./update-links";
import { compareVersions } from "./versions";

export interface UpdateKnowledge {
  /** The version that runs. */
  version: string | undefined;
  /** The installers that the server has for this computer. */
  links: readonly DesktopUpdateLink[];
  /**
   * The last report accepted from the shell; undefined until one has come.
   */
  status: DesktopUpdateState | undefined;
  checking: boolean;
  busy: boolean;
  /**
   * Shared by checks and installations, so a later successful check also clears a failed
   * installation.
   */
  failed: boolean;
  /** The notice that the person has put away. */
  dismissedKey: string;
  /** The person has asked for the notice. */
  forcedVisible: boolean;
}

/**
 * Checking starts as true, so the first view speaks of a check under way instead of an unknown
 * version.
 */
export const initialKnowledge: UpdateKnowledge = {
  version: undefined,
  links: [],
  status: undefined,
  checking: true,
  busy: false,
  failed: false,
  dismissedKey: "",
  forcedVisible: false,
};

export const desktopUpdate = new FeatureState<UpdateKnowledge>(() => initialKnowledge);

/**
 * Starts from undefined, which compares as unknown, so the first version is taken. After 1.9.9
 * comes 1.10.0, the former is not newer and gives way. No links give undefined.
 */
function findLatest(links: readonly DesktopUpdateLink[]): string | undefined {
  return links
    .map(({ version }) => version)
    .reduce<string | undefined>(
      (latest, version) => (compareVersions(latest, version) === "newer" ? latest : version),
      undefined,
    );
}

/** What there is to say about the app's version. `canRestart` tells a shell that installs updates on request. */
export function describeUpdate(knowledge: UpdateKnowledge, canRestart: boolean) {
  const { version, links, status, dismissedKey, forcedVisible } = knowledge;
  const automatic = canRestart && status?.automatic === true;
  // When automatic holds, a status exists, so its phase can be read without another check.
  const ready = automatic && status.phase === "ready";
  const downloading = automatic && status.phase === "downloading";
  // The shell's version counts just while it has that update ready or on its way. Null becomes
  // undefined, as the comparison expects.
  const shellVersion = ready || downloading ? (status.availableVersion ?? undefined) : undefined;
  const latest = findLatest(links);
  const availableVersion = shellVersion ?? latest;
  // A version that is missing or cannot be read compares as unknown, so nothing is offered on a
  // guess.
  const available = compareVersions(version, availableVersion) === "outdated";
  const isBlocked = status?.restartBlocked === true;
  // Names the news by version, stage and hold-up, as in "1.5.0:ready:blocked". Each change of one
  // of these makes a new key, so a notice put away as available returns when the update is ready.
  const noticeKey = `${availableVersion}:${ready ? "ready" : "available"}:${isBlocked ? "blocked" : ""}`;
  // A planned installation on quit needs no reminder, unless its restart is blocked. Even then the
  // same key stays silent once it was put away.
  const isNews = available && dismissedKey !== noticeKey && (status?.installOnQuit !== true || isBlocked);
  // versionState compares with the server's latest version, while available may rest on the
  // shell's; the two can differ while an update is ready or downloading.
  return {
    ...knowledge,
    automatic,
    ready,
    downloading,
    availableVersion,
    available,
    isBlocked,
    noticeKey,
    visible: forcedVisible || isNews,
    versionState: compareVersions(version, latest),
    downloads: links.filter((link) => compareVersions(version, link.version) === "outdated"),
  };
}

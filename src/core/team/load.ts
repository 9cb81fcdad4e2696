import { getMe } from "../../api/account";
import { getLocalAiSettings } from "../../api/ai/settings";
import { getBootstrap } from "../../api/bootstrap";
import { getOnboardingSettings } from "../../api/onboarding";
import type { Me } from "../../contracts/account";
import { loadChunkWithRetry } from "../../lib/lazy";
import type { Core } from "../core";
import type { Guard } from "../guard";
import { isOnboardingTeam } from "./team";

/**
 * Loads what the start-up record leaves out, as far as it is not there yet. Without a record its features stay off; the
 * next connection asks again.
 */
export function loadMissingRecords(core: Core): void {
  const { account, team } = core.state;
  if (team.aiSettings === undefined) void core.once("aiSettings", () => loadAiSettings(core));
  if (team.onboarding === undefined) void core.once("onboarding", () => loadOnboarding(core));
  if (account.me === undefined) void core.once("me", () => loadMe(core));
}

/** Opens and closes what the assistant does, as the administrators have decided by now. */
export async function loadAiSettings(core: Core): Promise<void> {
  const guard = core.guards.latest("aiSettings");
  try {
    const aiSettings = await getLocalAiSettings();
    guard.apply(() => core.patch("team", { aiSettings }));
  } catch {
    // Without an answer all stays as it is.
  }
}

/** Loads the welcome of the onboarding team, and whether the person may write there by now. */
async function loadOnboarding(core: Core): Promise<void> {
  const guard = core.guards.workspace();
  try {
    const onboarding = await getOnboardingSettings();
    guard.apply(() => core.patch("team", { onboarding }));
  } catch {
    // The next connection asks again.
  }
}

/** Loads the person's profile and preferences; a failure is made good at the next connection. */
export async function loadMe(core: Core): Promise<void> {
  const before = core.state.account.me;
  const guard = core.guards.latest("me");
  try {
    const me = await getMe();
    // What the person has saved meanwhile is newer.
    if (core.state.account.me === before) guard.apply(() => applyMe(core, me));
  } catch {
    // The workspace goes on in Korean until then.
  }
}

/** Takes the person's profile and preferences as they were saved. */
export function applyMe(core: Core, me: Me): void {
  core.patch("account", { me });
  core.patch("team", ({ bootstrap }) => ({ bootstrap: { ...bootstrap, user: me.user } }));
}

/** Takes in the team's conversations, rights and settings as the server has them now. */
async function takeBootstrap(core: Core, guard: Guard): Promise<void> {
  // What is still being saved may be missing in the answer, however late it comes.
  const [before = core.state.team.bootstrap] = core.beforeSaving;
  const listReadSince = core.readPositions.watch();
  // The first conversation does without. It is here soon after, with what changes the sidebar's order, so that an old page
  // does not have to ask a newer server for it.
  const merging = loadChunkWithRetry(() => import("./refreshed-bootstrap"));
  const [fetched, { takeInBootstrap }] = await Promise.all([getBootstrap(), merging]);
  guard.apply(() => {
    takeInBootstrap(core, fetched, before, listReadSince());
    // Who may write there, and how it greets newcomers, is decided in the console.
    if (isOnboardingTeam(core.state.team.bootstrap)) void core.once("onboarding", () => loadOnboarding(core));
  });
}

/** Fetches the team's conversations, rights and settings again; until that succeeds the old ones stay. */
export function reloadBootstrap(core: Core, failures = 0): Promise<void> {
  const guard = core.guards.latest("bootstrap");
  const reload: Promise<void> = takeBootstrap(core, guard)
    .catch(() =>
      guard.retry(() => {
        // Without a connection the next one begins with it anyway.
        if (core.state.connection.connected) void reloadBootstrap(core, failures + 1);
      }, failures),
    )
    // One that has been overtaken ends with the newest, which brings what it was asked for.
    .then(() => (core.newestReload === reload ? undefined : core.newestReload));
  core.newestReload = reload;
  return reload;
}

/** Does what `reloadBootstrap` does, in a moment and once for all the changes that are told of until then. */
export function reloadBootstrapSoon(core: Core): Promise<void> {
  return core.bootstrapRefresh.soon(async () => {
    if (!core.guards.workspace().signal.aborted) await reloadBootstrap(core);
  });
}

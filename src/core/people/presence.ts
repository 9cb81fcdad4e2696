import { updateMe } from "../../api/account";
import { getPresence, sendPresenceHeartbeat } from "../../api/presence";
import type { Availability, Me } from "../../contracts/account";
import type { PresenceStatus } from "../../contracts/presence";
import type { Person } from "../../lib/people";
import { type Polling, startPolling } from "../../lib/polling";
import { askShell } from "../../lib/shell";
import type { Core } from "../core";
import { applyMe } from "../team/load";
import { watch } from "../watch";
import { changePresence, findPeopleToFollow, mergePresence } from "./people";

const intervalMs = 300_000;
/** Where thousands write, nearly every message has an author who is new on the screen. */
const restMs = 5000;

/** Fetches the presence of everybody on screen, or of one of them. */
export async function refreshPresence(core: Core, userId?: string): Promise<void> {
  const { followed, presence: before } = core.state.people;
  const ids = [...followed.keys()].filter((id) => userId === undefined || id === userId);
  if (ids.length === 0) return;
  const fetched = await getPresence(ids);
  if (core.state.people.followed !== followed) return;

  core.patch("people", ({ presence }) => {
    const answer = userId === undefined ? fetched : { ...presence, ...fetched };
    return { presence: mergePresence(answer, before, presence) };
  });
}

/** Takes a person's new presence wherever the screen shows them. */
export function receivePresence(core: Core, person: Person, status: PresenceStatus): void {
  core.patch("people", (people) => ({ presence: changePresence(people, person, status) }));
}

/** Shows the person as present or away; a failure is for the profile to show. */
export async function changeAvailability(core: Core, availability: Availability): Promise<Me> {
  if (availability === "active") {
    await sendPresenceHeartbeat().catch(() => {
      // The next heartbeat tells the same.
    });
  }
  const me = await updateMe({ availability });
  const presence = await findOwnPresence(core, availability);
  applyMe(core, me);
  receivePresence(core, { id: core.userId, accountId: core.accountKey }, presence);
  return me;
}

/** The desktop shell may know better: whoever touches no key is away. */
async function findOwnPresence(core: Core, wanted: Availability): Promise<PresenceStatus> {
  if (!askShell("reportsPresence")) return wanted;
  const presence = await getPresence([core.userId]).catch(() => core.state.people.presence);
  return presence[core.userId] ?? wanted;
}

/** Keeps following exactly the people on screen; `subscribe` tells the server who they are. */
export function startPresence(core: Core, subscribe: (userIds: string[]) => void) {
  let polling: Polling | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let followedAt = Number.NEGATIVE_INFINITY;

  function follow(): void {
    clearTimeout(timer);
    timer = undefined;
    const { timeline, team, people } = core.state;
    // Between two conversations nobody is on screen for a moment: that is no reason to ask twice.
    if (timeline.loadingFirstPage) return;
    const user = { id: core.userId, accountId: core.accountKey };
    const followed = findPeopleToFollow(user, timeline.messages, team.bootstrap.directMessages);
    const isSame =
      followed.size === people.followed.size && [...followed.keys()].every((id) => people.followed.has(id));
    if (isSame && polling !== undefined) return;
    core.patch("people", { followed });
    subscribe([...followed.keys()]);
    polling?.stop();
    polling = startPolling(() => refreshPresence(core), { intervalMs, successJitterMs: intervalMs });
    followedAt = performance.now();
  }

  /** Follows whoever is new at once, and those who come right after them together. */
  function followNew(): void {
    const restsForMs = followedAt + restMs - performance.now();
    if (restsForMs <= 0) follow();
    else timer ??= setTimeout(follow, restsForMs);
  }

  const stops = [
    watch(core, ({ timeline }) => timeline.loadingFirstPage, follow),
    watch(core, ({ timeline }) => timeline.messages, followNew),
    watch(core, ({ team }) => team.bootstrap.directMessages, followNew),
  ];
  follow();
  return {
    refreshNow: () => polling?.runNow(),
    stop() {
      for (const stop of stops) stop();
      clearTimeout(timer);
      polling?.stop();
    },
  };
}

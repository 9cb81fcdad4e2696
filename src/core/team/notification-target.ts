import type { Core } from "../core";
import { mayStepAway } from "../navigation/may-leave";
import { isWithinReach } from "../navigation/navigate";
import { openOnceThere } from "../navigation/open-once-there";
import { isRefusal } from "./follow-teams";
import { openAnywhere, openTarget } from "./links";
import { reloadBootstrap } from "./load";
import { enterTeam } from "./teams";

/**
 * Opens what an alert leads to, in whichever team it lies, unless the person would rather stay. One that names no team is
 * looked for in all of them.
 */
export async function openNotificationTarget(
  core: Core,
  target: string,
  organizationId: string,
): Promise<void> {
  if (!mayStepAway(core)) return;
  core.tell("alertFollowed", target);
  if (organizationId === "") {
    const open = () => openAnywhere(core, target);
    const fetch = () => reloadBootstrap(core).then(() => true);
    if (isWithinReach(core, target)) open();
    else await openOnceThere(core, fetch, open);
  } else if (organizationId === core.organizationId) {
    await openTarget(core, target);
  } else {
    await enterTeam(core, organizationId, target, describeFailure);
  }
}

/** An alert may be older than the person's leave from its team, which no second try brings back. */
const describeFailure = (error: unknown) =>
  isRefusal(error)
    ? "더 이상 참여하지 않는 팀의 알림입니다."
    : "알림이 도착한 팀으로 이동하지 못했습니다. 잠시 후 다시 시도해 주세요.";

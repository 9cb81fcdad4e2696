import { getUserProfile } from "../../api/account";
import type { Availability } from "../../contracts/account";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { openDialog } from "../../core/navigation/dialogs";
import { changeAvailability } from "../../core/people/presence";
import { lazyScreen } from "../../lib/lazy";
import type { ProfilePopoverState } from "./ProfilePopover";

export const Profile = lazyScreen(
  () => import("./Profile"),
  (module) => module.Profile,
);

const ownWidth = 300;
const width = 330;
const margin = 12;
const lowestTop = 68;
const height = 500;

const limit = (value: number, least: number, most: number) => Math.max(least, Math.min(value, most));

type Edges = Pick<DOMRect, "left" | "right" | "top" | "bottom">;

/** Where a person's profile opens: the own one below its button, any other beside the name or picture. */
export function placeProfilePopover(
  { left, right, top, bottom }: Edges,
  isOwn: boolean,
  page: { width: number; height: number },
): { left: number; top: number } {
  if (isOwn) {
    return { left: limit(right - ownWidth, margin, page.width - ownWidth - margin), top: bottom + 8 };
  }
  const beside = right + 10 + width <= page.width ? right + 10 : left - width - 10;
  return {
    left: limit(beside, margin, page.width - width - margin),
    top: limit(top, lowestTop, page.height - height),
  };
}

export const profilePopover = new FeatureState<{ shown: ProfilePopoverState | undefined }>(() => ({
  shown: undefined,
}));

/** Shows who a person is, beside the element that was pressed. */
export async function openProfilePopover(
  core: Core,
  userId: string,
  element: { getBoundingClientRect(): Edges },
): Promise<void> {
  const page = { width: innerWidth, height: innerHeight };
  const anchor = placeProfilePopover(element.getBoundingClientRect(), userId === core.userId, page);
  const guard = core.guards.latest("profile");
  const show = (shown: ProfilePopoverState) => profilePopover.patch(core, { shown });
  show({ status: "loading", userId, anchor });
  openDialog(core, Profile, {});
  try {
    const profile = await getUserProfile(userId);
    guard.apply(() => show({ status: "ready", profile, anchor }));
  } catch {
    guard.apply(() => show({ status: "error", userId, anchor }));
  }
}

/** The profile has closed: an answer that is still under way is for nobody. */
export function forgetProfile(core: Core): void {
  core.guards.bump("profile");
  profilePopover.patch(core, { shown: undefined });
}

/** Shows the person as present or away, also in their own profile; a failure is for that to show. */
export async function changeOwnAvailability(core: Core, availability: Availability): Promise<void> {
  const me = await changeAvailability(core, availability);
  profilePopover.patch(core, ({ shown }) =>
    shown?.status === "ready" && shown.profile.user.id === core.userId
      ? { shown: { ...shown, profile: { ...shown.profile, profile: me.profile } } }
      : {},
  );
}

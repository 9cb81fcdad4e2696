import { getUserProfile } from "../../api/account";
import type { Core } from "../../core/core";
import { openDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";

export const ProfilePopover = lazyScreen(
  () => import("./ProfilePopover"),
  (module) => module.ProfilePopover,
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

/** Shows who a person is, beside the element that was pressed. */
export function openProfilePopover(
  core: Core,
  userId: string,
  element: { getBoundingClientRect(): Edges },
): void {
  const page = { width: innerWidth, height: innerHeight };
  const anchor = placeProfilePopover(element.getBoundingClientRect(), userId === core.userId, page);
  // It is on its way while the popover's code may still be fetched.
  const profile = getUserProfile(userId);
  profile.catch(() => {
    // The popover asks again, and tells of it.
  });
  openDialog(core, ProfilePopover, { userId, anchor, profile });
}

/*
 * Loads a profile and shows it in a modal popover at a given anchor: PersonalMenu for one's own,
 * ProfileCard for anybody else's. The request usually runs already when this mounts, and its
 * answer is kept here, where the menu's onChange can replace the saved part. Live presence is laid
 * over the answer at each render. Until the answer comes there is a loading text, or a failure
 * that can be retried.
 */
import "./ProfilePopover.css";
import { useLayoutEffect, useRef } from "react";
import { createPortal } from "react-dom";
import { getUserProfile } from "../../api/account";
import type { UserProfile } from "../../contracts/account";
import { useCore, useSlice } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { useTranslate } from "../../language/useTranslate";
import { IconButton } from "../../ui/IconButton";
import { keepTabInside } from "../../ui/keep-tab-inside";
import { LoadFailure } from "../../ui/LoadFailure";
import { Loading } from "../../ui/Loading";
import { MenuList } from "../../ui/MenuList";
import { useAnswer } from "../../ui/useAnswer";
import { useDialogFocus } from "../../ui/useDialogFocus";
import { useKeyLayer } from "../../ui/useKeyLayer";
import { PersonalMenu } from "./PersonalMenu";
import { ProfileCard } from "./ProfileCard";
import { SignOutItem } from "./SignOutItem";

interface ProfilePopoverProps {
  userId: string;
  /**
   * Viewport pixels, worked out before opening from an assumed size; the top is corrected here
   * once the real height is known.
   */
  anchor: { left: number; top: number };
  /** Asked for while the code of this popover was still on its way. */
  profile: Promise<UserProfile>;
}

/**
 * The least distance in pixels from the upper and lower edge of the window.
 */
const margin = 12;

/** Shows who somebody is, beside where they were pressed; to oneself it is the way to everything personal. */
export function ProfilePopover({ userId, anchor, profile: requested }: ProfilePopoverProps) {
  const t = useTranslate();
  const core = useCore();
  const close = useDialogClose();
  const popover = useRef<HTMLDivElement>(null);
  // Uses the request that was started on opening, and asks anew only if that one failed. A
  // rejected promise stays rejected, so each later run of this function also ends in a new
  // request.
  const { answer, failure, update, reload } = useAnswer(userId, () =>
    requested.catch(() => getUserProfile(userId)),
  );
  const presence = useSlice(({ people }) => people.presence[userId]);
  // Presence from the shared state wins over the one in the answer, which is as old as the
  // request; without an entry there, the answer's own stays.
  const profile = answer && { ...answer, presence: presence ?? answer.presence };
  // False until the answer is there, even for oneself. What has to show earlier, such as signing
  // out, compares userId instead.
  const isOwn = profile?.user.id === core.userId;

  useKeyLayer(close);
  useDialogFocus(popover);
  // A layout effect, so the popover has its place before the first paint and does not jump.
  useLayoutEffect(() => {
    const element = popover.current;
    if (!element) return;
    const place = () => {
      // In a window 800 high, a popover of 400 may start at 388 at the lowest: an anchor at 700
      // moves up to 388, one at 200 stays. With a height of 790 the limit is -2, and the outer
      // maximum keeps the top at 12, so the upper end stays in view.
      const lowest = innerHeight - element.offsetHeight - margin;
      element.style.setProperty("--profile-left", `${anchor.left}px`);
      element.style.setProperty("--profile-top", `${Math.max(margin, Math.min(anchor.top, lowest))}px`);
    };
    place();
    // The height changes when the profile replaces the loading text, and a place worked out for
    // the small box could push the larger one past the lower edge.
    const sizes = new ResizeObserver(place);
    sizes.observe(element);
    addEventListener("resize", place);
    // Runs on unmounting and before a new anchor takes effect, so no old listener goes on writing
    // the former place.
    return () => {
      sizes.disconnect();
      removeEventListener("resize", place);
    };
  }, [anchor.left, anchor.top]);

  return createPortal(
    <div
      className="profile-popover-layer"
      role="none"
      onMouseDown={(event) => {
        // Only a press on the layer itself closes. Presses inside the popover have another target,
        // and so do those in the enlarged picture, which reach this handler through React although
        // its elements lie elsewhere in the body.
        if (event.target !== event.currentTarget) return;
        event.preventDefault();
        close();
      }}
      onKeyDown={(event) => keepTabInside(event.nativeEvent, event.currentTarget)}
    >
      <div
        ref={popover}
        className={isOwn ? "profile-popover own" : "profile-popover"}
        data-loading={(!profile && !failure) || undefined}
        role="dialog"
        aria-modal="true"
        aria-label={isOwn ? t("내 프로필") : t("구성원 프로필")}
        tabIndex={-1}
      >
        {profile && isOwn ? (
          <PersonalMenu
            profile={profile}
            onChange={(changed) => update((now) => ({ ...now, profile: changed }))}
          />
        ) : (
          <>
            <IconButton className="profile-popover-close" icon="close" label={t("닫기")} onClick={close} />
            {profile && <ProfileCard profile={profile} />}
            <LoadFailure of={{ failure, reload }}>{t("프로필을 불러오지 못했습니다.")}</LoadFailure>
            {!profile && !failure && <Loading text={t("프로필을 불러오는 중…")} />}
            {/* Whoever wants to leave need not wait for what they know of themselves. */}
            {!profile && userId === core.userId && (
              <MenuList label={t("내 프로필 메뉴")}>
                <SignOutItem />
              </MenuList>
            )}
          </>
        )}
      </div>
    </div>,
    document.body,
  );
}

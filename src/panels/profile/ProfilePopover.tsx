import "./ProfilePopover.css";
import { type ComponentProps, useLayoutEffect, useRef } from "react";
import { createPortal } from "react-dom";
import type { UserProfile } from "../../contracts/account";
import { useTranslate } from "../../language/useTranslate";
import { keepTabInside } from "../../ui/focus";
import { IconButton } from "../../ui/IconButton";
import { Loading } from "../../ui/Loading";
import { Notice } from "../../ui/Notice";
import { useDialogFocus } from "../../ui/useDialogFocus";
import { useKeyLayer } from "../../ui/useKeyLayer";
import { PersonalMenu } from "./PersonalMenu";
import { ProfileCard } from "./ProfileCard";

interface PopoverAnchor {
  left: number;
  top: number;
}

export type ProfilePopoverState =
  | { status: "loading" | "error"; userId: string; anchor: PopoverAnchor }
  | { status: "ready"; profile: UserProfile; anchor: PopoverAnchor };

interface ProfilePopoverProps
  extends Omit<ComponentProps<typeof PersonalMenu>, "profile">,
    Pick<ComponentProps<typeof ProfileCard>, "lastActiveTimeEnabled" | "onMessage"> {
  state: ProfilePopoverState;
  currentUserId: string;
  onClose: () => void;
}

const margin = 12;

/** Shows who somebody is, beside where they were pressed; to oneself it is the way to everything personal. */
export function ProfilePopover({
  state,
  currentUserId,
  lastActiveTimeEnabled,
  onMessage,
  onClose,
  ...personal
}: ProfilePopoverProps) {
  const t = useTranslate();
  const { anchor } = state;
  const popover = useRef<HTMLDivElement>(null);
  const isOwn = state.status === "ready" && state.profile.user.id === currentUserId;

  useKeyLayer(undefined);
  useDialogFocus(popover);
  useLayoutEffect(() => {
    const element = popover.current;
    if (!element) return;
    const place = () => {
      const lowest = innerHeight - element.offsetHeight - margin;
      element.style.setProperty("--profile-left", `${anchor.left}px`);
      element.style.setProperty("--profile-top", `${Math.max(margin, Math.min(anchor.top, lowest))}px`);
    };
    place();
    const sizes = new ResizeObserver(place);
    sizes.observe(element);
    addEventListener("resize", place);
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
        if (event.target !== event.currentTarget) return;
        event.preventDefault();
        onClose();
      }}
      onKeyDown={(event) => keepTabInside(event.nativeEvent, event.currentTarget)}
    >
      <div
        ref={popover}
        className={isOwn ? "profile-popover own" : "profile-popover"}
        data-loading={state.status === "loading" || undefined}
        role="dialog"
        aria-modal="true"
        aria-label={isOwn ? t("내 프로필") : t("구성원 프로필")}
        tabIndex={-1}
      >
        {isOwn ? (
          <PersonalMenu {...personal} profile={state.profile} />
        ) : (
          <>
            <IconButton className="profile-popover-close" icon="close" label={t("닫기")} onClick={onClose} />
            {state.status === "loading" && <Loading text={t("프로필을 불러오는 중…")} />}
            {state.status === "error" && <Notice kind="danger">{t("프로필을 불러오지 못했습니다.")}</Notice>}
            {state.status === "ready" && (
              <ProfileCard
                profile={state.profile}
                lastActiveTimeEnabled={lastActiveTimeEnabled}
                onMessage={onMessage}
                onClose={onClose}
              />
            )}
          </>
        )}
      </div>
    </div>,
    document.body,
  );
}

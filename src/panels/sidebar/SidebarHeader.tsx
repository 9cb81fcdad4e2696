/*
 * Shows the team's and the person's name above the lists, with a button that opens the menu of
 * things to add and one that closes the sidebar's drawer. The number of pending invitations
 * appears as a badge and is also put into words for the button's label and the menu. The menu's
 * list is mounted only while it is open, inside a Suspense boundary with no fallback, so nothing
 * stands in its place while it loads.
 */
import "./SidebarHeader.css";
import { Suspense } from "react";
import { useCore, useSlice } from "../../core/context";
import { closeMenu } from "../../core/navigation/navigate";
import { useTranslate } from "../../language/useTranslate";
import { CountBadge } from "../../ui/CountBadge";
import { IconButton } from "../../ui/IconButton";
import { useMenuButton } from "../../ui/useMenuButton";
import { AddMenuList } from "./feature";

/** Whose sidebar it is, and everything that can be added to it. */
export function SidebarHeader() {
  const t = useTranslate();
  const core = useCore();
  const teamName = useSlice(({ team }) => team.bootstrap.organization.name);
  const userName = useSlice(({ team }) => team.bootstrap.user.displayName);
  const pendingCount = useSlice(
    ({ team }) => team.invitations.filter(({ status }) => status === "pending").length,
  );
  const { isOpen, buttonProps, menuProps } = useMenuButton();
  // Undefined at zero, so that the label's filter drops it along with the separator: 3 gives "추가 ·
  // 3개 대기 중", 0 gives just "추가".
  const pending = pendingCount > 0 ? t(`${pendingCount}개 대기 중`, `${pendingCount} pending`) : undefined;

  return (
    <header className="sidebar-header">
      <div className="sidebar-header-names">
        <h2 title={teamName}>{teamName}</h2>
        <p>{userName}</p>
      </div>
      <IconButton
        {...buttonProps}
        icon="plus"
        label={[t("추가"), pending].filter(Boolean).join(" · ")}
        title={t("추가")}
      >
        <CountBadge count={pendingCount} limit={9} urgent />
      </IconButton>
      {isOpen && (
        <Suspense>
          <AddMenuList {...menuProps} pendingCount={pendingCount} pending={pending} />
        </Suspense>
      )}
      <IconButton
        className="sidebar-header-close"
        icon="close"
        label={t("채널 목록 닫기")}
        onClick={() => closeMenu(core)}
      />
    </header>
  );
}

import "./Frame.css";
import { type CSSProperties, type ReactNode, useEffect } from "react";
import { useCore, useSlice } from "../core/context";
import { closeMenu } from "../core/navigation/navigate";
import { useRouteScreen } from "../core/navigation/route-screen";
import { useSidePanel } from "../core/navigation/useSidePanel";
import { sidebarDrawer } from "../core/navigation/view";
import { useTranslate } from "../language/useTranslate";
import { askShell } from "../lib/shell";
import { SidebarResizer } from "../ui/SidebarResizer";
import { usePersistedPanelWidth } from "../ui/usePersistedPanelWidth";
import { RightPanelResizer } from "./side-panel/RightPanelResizer";
import { useRightPanelWidth } from "./side-panel/useRightPanelWidth";

interface FrameProps {
  /** What leads through teams and conversations, the sidebar last. */
  navigation: ReactNode;
  /** The panel beside the conversation. */
  panel: ReactNode;
  /** What fills the middle. */
  children: ReactNode;
}

/** The places of everything on screen. Its contents come ready-made, so that dragging an edge draws none of them. */
export function Frame({ navigation, panel, children }: FrameProps) {
  const t = useTranslate();
  const { userId } = useCore();
  // Behind the console everything stays as it is: composers hold files that no draft keeps.
  const isCovered = useRouteScreen()?.place === "page";
  const panelKind = useSidePanel();
  const hasPanel = panelKind !== undefined;
  const [sidebarWidth, setSidebarWidth] = usePersistedPanelWidth(
    `pellora-channel-sidebar-width:${userId}`,
    innerWidth <= 900 ? 208 : 240,
  );
  const [panelWidth, setPanelWidth] = useRightPanelWidth(userId, sidebarWidth);
  const widths: CSSProperties & Record<`--${string}`, string> = {
    "--channel-sidebar-width": `${sidebarWidth}px`,
    "--right-panel-width": `${panelWidth}px`,
  };
  const classes = [
    "workspace",
    askShell("leavesTitleBar") && "desktop-client",
    hasPanel && "info-open",
    hasPanel && panelKind !== "info" && "thread-open",
  ];
  return (
    <main className={classes.filter(Boolean).join(" ")} style={widths} hidden={isCovered}>
      {navigation}
      <SidebarResizer
        sidebarId="channel-sidebar"
        label={t("채널 패널 너비 조절")}
        className="channel-sidebar-resizer"
        defaultWidth={240}
        onResize={setSidebarWidth}
      />
      <SidebarBackdrop />
      {children}
      {hasPanel && <RightPanelResizer width={panelWidth} onResize={setPanelWidth} />}
      {panel}
    </main>
  );
}

/** On phones the list of conversations lies over the open one, which a press brings back. */
function SidebarBackdrop() {
  const t = useTranslate();
  const core = useCore();
  const isOpen = useSlice(({ view }) => view.menu === sidebarDrawer);
  useEffect(() => (isOpen ? lendFocus("channel-sidebar") : undefined), [isOpen]);
  if (!isOpen) return null;
  return (
    <button
      type="button"
      className="mobile-sidebar-backdrop"
      aria-label={t("채널 목록 닫기")}
      onClick={() => closeMenu(core)}
    />
  );
}

/** Gives the focus to what covers everything else; the returned function takes it back. */
function lendFocus(elementId: string): () => void {
  const element = document.getElementById(elementId);
  const before = document.activeElement;
  element?.focus({ preventScroll: true });
  return () => {
    const isLeft = document.activeElement === document.body || element?.contains(document.activeElement);
    // The Android app begins with the list: there was no focus before.
    const target = before === document.body ? document.querySelector("#global-header button") : before;
    if (isLeft && target instanceof HTMLElement) target.focus({ preventScroll: true });
  };
}

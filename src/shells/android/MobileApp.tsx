/*
 * Creates the state of the app's own screen, starts the work that feeds it, and shows the view
 * which that state calls for: waiting, workspace or settings.
 */
import { useTranslate } from "../../language/useTranslate";
import "../../ui/forced-colors.css";
import "./MobileApp.css";
import { useEffect, useState } from "react";
import { BrandMark } from "../../ui/BrandMark";
import { MobileContext, useMobileState } from "./context";
import { WorkspaceView } from "./hand-off/WorkspaceView";
import { MobileCore, selectMobileScreen } from "./mobile-core";
import { SettingsView } from "./settings/SettingsView";
import { startMobileApp } from "./start";

/** The Android app's own screen: it leads to a server's web client. */
export function MobileApp() {
  // The initializer function makes one core for as long as this component is mounted; a plain `new
  // MobileCore()` here would build another at each drawing.
  const [app] = useState(() => new MobileCore());
  useEffect(() => startMobileApp(app), [app]);
  return (
    <MobileContext value={app}>
      <div className="mobile-app">
        <Screen />
      </div>
    </MobileContext>
  );
}

/**
 * A component of its own because `useMobileState` reads `MobileContext` and throws outside it, so
 * it must be drawn below the provider.
 */
function Screen() {
  const t = useTranslate();
  const screen = useMobileState(selectMobileScreen);
  switch (screen) {
    case "loading":
      return (
        <main className="mobile-wait" aria-busy="true">
          <BrandMark letters="P" size="large" />
          <h1>{t("Pellora를 여는 중…")}</h1>
        </main>
      );
    case "workspace":
      return <WorkspaceView />;
    case "settings":
      return <SettingsView />;
  }
}

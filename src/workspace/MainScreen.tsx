import "./MainScreen.css";
import { Suspense } from "react";
import { ConversationView } from "../conversation/ConversationView";
import { DialogLayer } from "../core/navigation/DialogLayer";
import { PendingScreen } from "../core/navigation/PendingScreen";
import { useRouteScreen } from "../core/navigation/route-screen";
import { Place } from "../core/Place";
import { GlobalHeader } from "../panels/header/GlobalHeader";
import { ConversationSidebar } from "../panels/sidebar/ConversationSidebar";
import { TeamRail } from "../panels/teams/TeamRail";
import { TeamTransition } from "../panels/teams/TeamTransition";
import { WorkspaceLoadingScreen } from "../ui/WorkspaceLoadingScreen";
import { BannerStack } from "./BannerStack";
import { CoveredError } from "./CoveredError";
import { Frame } from "./Frame";
import { SuccessToast } from "./SuccessToast";
import { SidePanels } from "./side-panel/SidePanels";
import { UtilityRail } from "./UtilityRail";

/** Everything that a signed-in person sees. Each part follows the state that it draws; this one follows none. */
export function MainScreen() {
  return (
    <div className="main-screen">
      <Place name="titleBar" />
      <BannerStack />
      <SuccessToast />
      <WholePage />
      <Frame
        navigation={
          <>
            <GlobalHeader />
            <TeamRail />
            <TeamTransition />
            <ConversationSidebar />
          </>
        }
        panel={
          <>
            <SidePanels />
            <UtilityRail />
          </>
        }
      >
        <ConversationPlace />
        <ConversationView />
      </Frame>
      <Place name="overlay" />
      <DialogLayer />
      <CoveredError />
    </div>
  );
}

/** A screen that fills the page, such as the administrators' console. */
function WholePage() {
  const screen = useRouteScreen();
  if (screen?.place !== "page") return null;
  return (
    <div className="whole-page">
      <Suspense
        fallback={
          <PendingScreen>
            <WorkspaceLoadingScreen />
          </PendingScreen>
        }
      >
        <screen.Screen />
      </Suspense>
    </div>
  );
}

/** A screen in the conversation's place. */
function ConversationPlace() {
  const screen = useRouteScreen();
  if (screen?.place !== "conversation") return null;
  return (
    <Suspense fallback={<PendingScreen />}>
      <screen.Screen />
    </Suspense>
  );
}

/*
 * Lays out the signed-in page: title bar, banners and toast, then the frame with navigation,
 * middle and side panel, then the layers over them. One hook, useRouteScreen, settles where the
 * screen of a route goes: WholePage draws it beside the Frame, ConversationPlace in the middle of
 * it. Both wait for a lazily loaded screen with a Suspense fallback of their own, so the rest of
 * the page stays on screen meanwhile.
 */
import "./MainScreen.css";
import { Suspense } from "react";
import { ConversationView } from "../conversation/ConversationView";
import { Apart } from "../core/Apart";
import { useSlice } from "../core/context";
import { DialogLayer } from "../core/navigation/DialogLayer";
import { PendingScreen } from "../core/navigation/PendingScreen";
import { useRouteScreen } from "../core/navigation/route-screen";
import { Place } from "../core/Place";
import { useTranslate } from "../language/useTranslate";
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
            <Apart>
              <ConversationSidebar />
            </Apart>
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
        <OpenConversation />
      </Frame>
      <Place name="overlay" />
      <DialogLayer />
      <CoveredError />
    </div>
  );
}

/** Another conversation shows, though one could not. */
function OpenConversation() {
  // The id is the subject, not the conversation object: news within the same conversation leaves
  // it unchanged, and opening another one changes it.
  return (
    <Apart subject={useSlice(({ view }) => view.conversation?.id)}>
      <ConversationView />
    </Apart>
  );
}

/** A screen that fills the page, such as the administrators' console. */
function WholePage() {
  const screen = useRouteScreen();
  // Frame hides itself for a screen whose place is "page", so this has to be drawn outside the
  // Frame to be seen.
  if (screen?.place !== "page") return null;
  return (
    <div className="whole-page">
      <Apart subject={screen}>
        <Suspense
          fallback={
            <PendingScreen>
              <WorkspaceLoadingScreen />
            </PendingScreen>
          }
        >
          <screen.Screen />
        </Suspense>
      </Apart>
    </div>
  );
}

/** A screen in the conversation's place. */
function ConversationPlace() {
  const t = useTranslate();
  const screen = useRouteScreen();
  // The same route screen shows in one of the two places at most, since WholePage takes "page" and
  // this takes "conversation". OpenConversation is drawn next to it in either case and isn't
  // unmounted from here.
  if (screen?.place !== "conversation") return null;
  return (
    <Apart subject={screen}>
      <Suspense
        fallback={
          <PendingScreen>
            <p className="center-screen" role="status">
              {t("로딩…")}
            </p>
          </PendingScreen>
        }
      >
        <screen.Screen />
      </Suspense>
    </Apart>
  );
}

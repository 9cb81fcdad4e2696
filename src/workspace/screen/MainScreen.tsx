/*
 * Lays out the signed-in workspace. The frame receives the navigation, the side panel slot and the
 * main views, while banners, the call window, dialogs and notices are rendered as its siblings. No
 * state is handed down as props, so each part has to read what it needs by itself. The drafts view
 * is mounted on demand; the other views in the frame are rendered unconditionally.
 */
import { TooltipLayer } from "../../ui/TooltipLayer";
import { BannerStack } from "../attention/BannerStack";
import { useSlice } from "../core/context";
import { AbsentView } from "./AbsentView";
import { ActionNotice } from "./ActionNotice";
import { ConsoleView } from "./ConsoleView";
import { CoveredError } from "./CoveredError";
import { ConversationView } from "./conversation/ConversationView";
import { CallWindow } from "./conversation/DirectCalls";
import { DesktopChrome } from "./DesktopChrome";
import { DraftsView } from "./DraftsView";
import { Dialogs } from "./dialogs/Dialogs";
import { Frame } from "./Frame";
import { Header } from "./Header";
import { MailView } from "./MailView";
import { SidePanels } from "./panels/SidePanels";
import { Sidebar } from "./Sidebar";
import { Teams } from "./Teams";
import { UtilityRail } from "./UtilityRail";

/** Everything that a signed-in person sees. Each part follows the state that it draws; this one follows none. */
export function MainScreen() {
  return (
    <>
      <BannerStack />
      <ConsoleView />
      <Frame
        navigation={<Navigation />}
        panel={
          <>
            <SidePanels />
            <UtilityRail />
          </>
        }
      >
        <Drafts />
        <MailView />
        <AbsentView />
        <ConversationView />
      </Frame>
      <CallWindow />
      <Dialogs />
      <ActionNotice />
      <CoveredError />
      <TooltipLayer />
    </>
  );
}

function Navigation() {
  return (
    <>
      <DesktopChrome />
      <Header />
      <Teams />
      <Sidebar />
    </>
  );
}

function Drafts() {
  // Reading the flag here keeps the subscription out of MainScreen. Closing drafts unmounts
  // DraftsView, and whatever it held in local state goes with it.
  const isOpen = useSlice(({ view }) => view.drafts);
  return isOpen && <DraftsView />;
}

import { CallWindow } from "../calls/DirectCalls";
import { ConversationView } from "../conversation/ConversationView";
import { DraftsView } from "../conversation/drafts/DraftsView";
import { useSlice } from "../core/context";
import { Header } from "../panels/header/Header";
import { Sidebar } from "../panels/sidebar/Sidebar";
import { Teams } from "../panels/teams/Teams";
import { TooltipLayer } from "../ui/TooltipLayer";
import { AbsentView } from "./AbsentView";
import { BannerStack } from "./BannerStack";
import { ConsoleView } from "./ConsoleView";
import { CoveredError } from "./CoveredError";
import { DesktopChrome } from "./DesktopChrome";
import { Dialogs } from "./dialogs/Dialogs";
import { Frame } from "./Frame";
import { MailView } from "./MailView";
import { ActionNotice } from "./SuccessToast";
import { SidePanels } from "./side-panel/SidePanels";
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
  const isOpen = useSlice(({ view }) => view.drafts);
  return isOpen && <DraftsView />;
}

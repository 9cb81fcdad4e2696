import type { Bootstrap } from "../../contracts/account";
import type { TeamMembership } from "../../contracts/people";
import type { AnnouncementBoard, Branding } from "../../contracts/site";

/** What the page's title and icon tell: unread notifications, else mere activity, else nothing. */
export interface BrowserAttention {
  kind: "notification" | "activity" | "none";
  count: number;
}

/** What the web root hands to the workspace of one team. */
export interface WorkspaceProps {
  bootstrap: Bootstrap;
  /** The person's teams, where the root already knows them. */
  initialTeams?: TeamMembership[] | undefined;
  branding: Branding;
  announcementBoard: AnnouncementBoard;
  latestDesktopVersion: string | undefined;
  onBrowserAttentionChange: (attention: BrowserAttention) => void;
  onBrandingSaved: (branding: Branding) => void;
  onAnnouncementBoardSaved: (board: AnnouncementBoard) => void;
  /** Another team's workspace takes over, at this path. */
  onTeamSwitched: (bootstrap: Bootstrap, teams: TeamMembership[], path?: string) => void;
  onLogout: () => void;
}

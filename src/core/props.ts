import type { AnnouncementBoard } from "../contracts/announcements";
import type { Bootstrap } from "../contracts/bootstrap";
import type { Branding } from "../contracts/site";
import type { TeamMembership } from "../contracts/teams";
import type { BrowserAttention } from "../lib/browser-attention";
import type { EarlySocket } from "./live/early-socket";

/** What the web root hands to the workspace of one team. */
export interface WorkspaceProps {
  bootstrap: Bootstrap;
  /** The person's teams, where the root already knows them. */
  initialTeams?: TeamMembership[] | undefined;
  /** What the page has heard since before it asked for all this. */
  earlySocket?: EarlySocket | undefined;
  branding: Branding;
  announcementBoard: AnnouncementBoard;
  onBrowserAttentionChange: (attention: BrowserAttention) => void;
  onBrandingSaved: (branding: Branding) => void;
  onAnnouncementBoardSaved: (board: AnnouncementBoard) => void;
  /** Another team's workspace takes over, at this path. */
  onTeamSwitched: (bootstrap: Bootstrap, teams: TeamMembership[], path?: string) => void;
  /** The team is not the person's any more. */
  onTeamLost: () => void;
  onLogout: () => void;
}

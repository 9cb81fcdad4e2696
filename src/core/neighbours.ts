import type { ComponentType } from "react";
import type { AssistantScope } from "../contracts/ai/assistant";
import type { LocalAiSettings } from "../contracts/ai/settings";
import type { AnnouncementBoard } from "../contracts/announcements";
import type { Channel, DirectConversation } from "../contracts/conversations";
import type { DrawingQuizState } from "../contracts/drawing-quiz";
import type { ConversationType } from "../contracts/notifications";
import type { User, WorkspaceRole } from "../contracts/people";
import type {
  FilePolicy,
  IntegrationSettings,
  MessagePolicy,
  TeamAndUserSettings,
} from "../contracts/policies";
import type { Branding } from "../contracts/site";
import type { ConsoleSection } from "../lib/routes";
import type { MailResults } from "../panels/search/mail-results";

/** What the assistant goes by. The questions and their answers are its own. */
interface AiAssistantPanelProps {
  channelId: string;
  conversationKind: ConversationType;
  channels: Channel[];
  scope: AssistantScope;
  maxContextMessages: number;
  maxContextBytes: number;
  documentRagEnabled: boolean;
  fileAnalysisEnabled: boolean;
  dailyRecapEnabled: boolean;
  todayBriefingEnabled: boolean;
  meetingPrepEnabled: boolean;
  calendarWriteEnabled: boolean;
  calendarReadEnabled: boolean;
  memoryImportEnabled: boolean;
  scheduleEnabled: boolean;
  connectorConnectEnabled: boolean;
  timeZone: string;
  onScopeChange: (scope: AssistantScope) => void;
  onClose: () => void;
}

/** Calls between two people. Which call is on they know by themselves. */
interface CallNeighbours {
  readonly DirectCallButtons?: ComponentType<{
    conversation: DirectConversation;
    connected: boolean;
  }>;
  readonly DirectCallPanel?: ComponentType<{ accountKey: string; ringEnabled: boolean }>;
}

export interface MailWorkspaceProps {
  userId: string;
  locationSearch: string;
  onNavigate: (path: string, replace?: boolean) => void;
  onOpenSidebar: () => void;
  onSettings: () => void;
  aiOpen: boolean;
  aiSettings: LocalAiSettings | undefined;
  onToggleAi: () => void;
}

export interface SystemConsoleProps {
  branding: Branding;
  announcementBoard: AnnouncementBoard;
  channels: Channel[];
  organizationName: string;
  filePolicy: FilePolicy;
  messagePolicy: MessagePolicy;
  integrationSettings: IntegrationSettings;
  adminRole: WorkspaceRole;
  currentUser: { accountId: string; displayName: string; email: string };
  canManageUserGroups: boolean;
  section: ConsoleSection;
  /** How far the banners above reach down, in pixels. */
  topOffset: number;
  onNavigate: (path: string) => void;
  onClose: () => void;
  onSaved: (filePolicy: FilePolicy) => void;
  onMessagePolicySaved: (messagePolicy: MessagePolicy) => void;
  onTeamUserSettingsSaved: (settings: TeamAndUserSettings) => void;
  onIntegrationSettingsSaved: (settings: IntegrationSettings) => void;
  onBrandingSaved: (branding: Branding) => void;
  onAnnouncementBoardSaved: () => void;
}

/** The games and meetings of the open conversation. */
interface ConversationNeighbours {
  readonly DrawingQuizCard?: ComponentType<{
    conversationId: string;
    currentUser: User;
    response: DrawingQuizState;
    /** Opens the start dialog whenever it grows. */
    startRequestId: number;
    onChange: (state: DrawingQuizState) => void;
  }>;
  readonly MiniGameHub?: ComponentType<{
    conversationId: string;
    onClose: () => void;
    onStartTankBattle: () => void;
    onStartDrawingQuiz: () => void;
  }>;
  readonly TankBattleDialog?: ComponentType<{
    conversationId: string;
    accountId: string;
    /** Loads the battle again whenever it grows. */
    refreshKey: number;
    onClose: () => void;
  }>;
  readonly MeetingSetupDialog?: ComponentType<{
    title: string;
    conversationName: string;
    onClose: () => void;
    onSubmit: (title: string, password: string) => Promise<void>;
  }>;
  readonly MeetingRecordsDialog?: ComponentType<{
    title: string;
    conversationId: string;
    messageId: string;
    kind: "chat" | "transcript";
    initialSessionId: string | undefined;
    onClose: () => void;
  }>;
}

/**
 * The screens of features to come. Each has its place in the workspace and is drawn there once it is listed here; an
 * absent one has no way in: whatever would open it stays hidden.
 */
export const neighbours: CallNeighbours &
  ConversationNeighbours & {
    readonly AiAssistantPanel?: ComponentType<AiAssistantPanelProps>;
    readonly DesktopClientChrome?: ComponentType<{
      conversationKind: ConversationType;
      conversationTitle: string;
    }>;
    readonly SystemConsole?: ComponentType<SystemConsoleProps>;
    readonly MailWorkspace?: ComponentType<MailWorkspaceProps>;
    readonly MailResults?: MailResults;
    /** The pages of the user guide, outside of this client. */
    readonly hasUserGuide?: boolean;
  } = {};

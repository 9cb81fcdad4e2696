import type { DirectParticipant } from "../../contracts/conversations";
import type { PresenceStatus } from "../../contracts/presence";
import type { Branding } from "../../contracts/site";
import type { InfoPanelView } from "../info/info-panel";

/** The open conversation, as phones name it at the top. */
export interface MobileConversation {
  kind: "direct" | "channel";
  title: string;
  subtitle: string;
  /** Whose faces stand for a direct message; none for a channel. */
  participants: DirectParticipant[];
  favorite: boolean;
  muted: boolean;
  canManage: boolean;
}

/** What may be left out has no way in then. */
export interface GlobalHeaderProps {
  branding: Branding;
  organizationName: string;

  userId: string;
  userName: string;
  avatarUrl: string | null | undefined;
  presence: PresenceStatus;
  profileMenuOpen: boolean;
  /** Gets the element beside which the profile opens. */
  onOpenProfile: (anchor: HTMLElement) => void;
  onOpenSettings: () => void;
  onLogout: () => void;

  unreadCount: number;
  notificationPanelOpen: boolean;
  onToggleNotifications: () => void;
  mentionPanelOpen: boolean;
  onToggleMentions: () => void;
  savedMessagesOpen: boolean;
  onToggleSavedMessages: () => void;
  /** Null where the browser offers no such window. */
  messagePipMode: "document" | "canvas" | null;
  messagePipEnabled: boolean;
  messagePipOpening: boolean;
  onToggleMessagePip: () => void;

  canOpenSystemConsole: boolean;
  onOpenSystemConsole: () => void;
  onOpenDesktopDownloads: () => void;
  onOpenKeyboardShortcuts: () => void;

  mobileConversation: MobileConversation | null;
  mobileSidebarOpen: boolean;
  onToggleMobileSidebar: () => void;
  mobileConversationMenuOpen: boolean;
  onToggleMobileConversationMenu: () => void;
  mobileInfoOpen: boolean;
  onToggleMobileInfo: () => void;
  onSearchMobileConversation: () => void;
  onOpenMobileConversationView: (view: InfoPanelView) => void;
  onToggleMobileFavorite: () => void;
  onToggleMobileMute: () => void;
  onManageMobileChannel: () => void;
  onLeaveMobileConversation: () => void;
}

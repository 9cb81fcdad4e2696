import type { Channel, DirectConversation } from "../../contracts/conversations";
import type { PresenceStatus } from "../../contracts/presence";
import type { SidebarCategory } from "../../contracts/sidebar";

/** Callbacks and lists keep their identity while nothing in them changes: then only what changed is drawn. */
export interface ConversationSidebarProps {
  organizationId: string;
  organizationName: string;
  userName: string;
  currentUserId: string;
  currentUserAccountId: string;
  presence: Readonly<Record<string, PresenceStatus>>;
  /** In the order of the person's preference, favourites first. */
  channels: Channel[];
  selectedChannelId: string | null | undefined;
  directMessages: DirectConversation[];
  directMessageOrderSaving: boolean;
  selectedDirectMessageId: string | null | undefined;
  draftConversationIds: ReadonlySet<string>;
  draftCount: number;
  draftsOpen: boolean;
  /** Whether channels can be created and browsed in this team. */
  channelDiscoveryEnabled: boolean;
  pendingTeamInvitationCount: number;
  categories: SidebarCategory[];
  uncategorizedChannelIds: string[];
  mobileOpen: boolean;
  onSelect: (channelId: string) => void;
  onSelectDirectMessage: (conversationId: string) => void;
  onCreate: () => void;
  onBrowseChannels: () => void;
  onCreateDirectMessage: () => void;
  onCreateCategory: () => void;
  onOpenTeamInvitations: () => void;
  onStartDirectMessage: (userId: string) => Promise<unknown>;
  onReorderDirectMessages: (conversationIds: string[]) => void;
  /** With null for the channels that stand in no category. */
  onReorderChannels: (categoryId: string | null, channelIds: string[]) => void;
  onReorderCategories: (categoryIds: string[]) => void;
  onDeleteCategory: (categoryId: string) => void;
  onOpenDrafts: () => void;
  onCloseMobile: () => void;
}

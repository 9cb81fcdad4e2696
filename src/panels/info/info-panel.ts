import type { Attachment } from "../../contracts/attachments";

/** What the panel beside a conversation shows of it. */
export const infoPanelViews = [
  "info",
  "notifications",
  "members",
  "pins",
  "media",
  "files",
  "links",
] as const;
export type InfoPanelView = (typeof infoPanelViews)[number];

/** What the panel gets, whatever the conversation. Which view shows is its owner's affair. */
export interface InfoPanelProps {
  /** How many messages of the conversation are pinned. */
  pinnedCount: number;
  initialView: InfoPanelView;
  onViewChange: (view: InfoPanelView) => void;
  onClose: () => void;
  /** Gets the row beside which the profile opens. */
  onOpenProfile: (userId: string, row: HTMLElement) => void;
  onPinnedIdsChange: (messageIds: string[]) => void;
  /** Tells the reader of a failure itself, and its caller whether it succeeded. */
  onTogglePin: (messageId: string, pinned: boolean) => Promise<boolean>;
  onAttachmentPreview: (attachment: Attachment) => void;
}

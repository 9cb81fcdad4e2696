/*
 * Builds the side panel around the current info view and draws the views that channels and direct
 * messages share: pins, media, files and links. The caller passes its own views as children and
 * tests the view for them itself, as DirectMessageInfoPanel does. Moving back goes through
 * openInfo and closing through closePanel, so the frame holds no view state of its own.
 */
import type { ReactNode } from "react";
import { useCore } from "../../core/context";
import { closePanel } from "../../core/navigation/navigate";
import { SidePanel } from "../../ui/SidePanel";
import { FileSummaryToggle } from "../file-summaries/FileSummaryToggle";
import { ChannelLinkList } from "./ChannelLinkList";
import { openInfo } from "./feature";
import { useInfoView } from "./info-panel";
import { PinnedMessages } from "./PinnedMessages";
import { SharedFiles } from "./SharedFiles";

interface ConversationInfoFrameProps {
  conversation: { readonly id: string; readonly displayName: string };
  title: string;
  backLabel: string;
  canUnpin: boolean;
  /** The views that differ between channels and direct messages. */
  children: ReactNode;
}

/** The panel beside any conversation, with what its people have pinned and shared. */
export function ConversationInfoFrame({
  conversation,
  title,
  backLabel,
  canUnpin,
  children,
}: ConversationInfoFrameProps) {
  const core = useCore();
  // The info view gets no back entry; from another one, back calls openInfo without naming a view.
  const view = useInfoView();
  const { id, displayName } = conversation;
  return (
    <SidePanel
      className="info-panel conversation-info-panel"
      title={title}
      subtitle={displayName}
      view={view}
      back={view === "info" ? undefined : { label: backLabel, onBack: () => openInfo(core) }}
      toolbar={view === "files" && <FileSummaryToggle />}
      onClose={() => closePanel(core)}
    >
      {children}
      {view === "pins" && <PinnedMessages canUnpin={canUnpin} />}
      {view === "media" && <SharedFiles key="media" kind="media" conversationId={id} />}
      {view === "files" && <SharedFiles key="files" kind="file" conversationId={id} />}
      {view === "links" && <ChannelLinkList conversationId={id} />}
    </SidePanel>
  );
}

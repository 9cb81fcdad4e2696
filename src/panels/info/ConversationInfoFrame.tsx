import { type ReactNode, useEffect, useEffectEvent } from "react";
import { listChannelFiles } from "../../api/resources";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { SidePanel } from "../../ui/SidePanel";
import { usePagedList } from "../../ui/usePagedList";
import { FileSummaryToggle } from "../file-summaries/FileSummaryToggle";
import { ChannelLinkList } from "./ChannelLinkList";
import type { InfoPanelProps, InfoPanelView } from "./info-panel";
import { PinnedMessages } from "./PinnedMessages";
import { type SharedFileKind, SharedFiles } from "./SharedFiles";
import { usePins } from "./usePins";

const fileKinds: Partial<Record<InfoPanelView, SharedFileKind>> = { media: "media", files: "file" };

const fileFailures: Record<SharedFileKind, KnownText> = {
  media: "미디어 목록을 불러오지 못했습니다.",
  file: "파일 목록을 불러오지 못했습니다.",
};

interface ConversationInfoFrameProps extends Omit<InfoPanelProps, "initialView" | "onOpenProfile"> {
  conversation: { readonly id: string; readonly displayName: string };
  view: InfoPanelView;
  title: string;
  backLabel: string;
  canUnpin: boolean;
  /** What could not be loaded. It stays until something loads again, whichever view shows. */
  error: string | undefined;
  onError: (error: string | undefined) => void;
  /** The views that differ between channels and direct messages. */
  children: ReactNode;
}

/** The panel beside any conversation, with what its people have pinned and shared. */
export function ConversationInfoFrame({
  conversation,
  view,
  title,
  backLabel,
  canUnpin,
  error,
  onError,
  children,
  ...props
}: ConversationInfoFrameProps) {
  const t = useTranslate();
  const pins = usePins({
    ...props,
    conversationId: conversation.id,
    isShown: view === "pins",
    onStart: () => onError(undefined),
    onFailure: () => onError(t("고정된 메시지를 불러오지 못했습니다.")),
  });

  const kind = fileKinds[view];
  const files = usePagedList(kind && `${kind} ${conversation.id}`, async (cursor) => {
    const page = await listChannelFiles(conversation.id, cursor, kind);
    return { rows: page.files, nextCursor: page.nextCursor };
  });
  const hasFailed = files.failure !== undefined;
  const reportFailure = useEffectEvent((of: SharedFileKind, failed: boolean) =>
    onError(failed ? t(fileFailures[of]) : undefined),
  );
  useEffect(() => {
    if (kind) reportFailure(kind, hasFailed);
  }, [kind, hasFailed]);

  return (
    <SidePanel
      className="info-panel conversation-info-panel"
      title={title}
      subtitle={conversation.displayName}
      back={view === "info" ? undefined : { label: backLabel, onBack: () => props.onViewChange("info") }}
      toolbar={kind === "file" && <FileSummaryToggle />}
      error={error}
      onClose={props.onClose}
    >
      {children}
      {view === "pins" && (pins.rows || !error) && <PinnedMessages pins={pins} canUnpin={canUnpin} />}
      {kind && (files.rows || !error) && (
        <SharedFiles kind={kind} list={files} onAttachmentPreview={props.onAttachmentPreview} />
      )}
      {view === "links" && <ChannelLinkList conversationId={conversation.id} />}
    </SidePanel>
  );
}

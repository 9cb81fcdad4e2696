import "./MessageBody.css";
import type { Message } from "../../contracts/messages";
import { MiniGameResultMessage } from "../../games/MiniGameResultMessage";
import type { AttachmentActions } from "../attachments/MessageAttachmentCard";
import { MessageAttachments } from "../attachments/MessageAttachments";
import { MarkdownMessageWithFallback } from "../markdown/MarkdownMessageWithFallback";
import { LinkPreviews } from "../previews/LinkPreviews";
import { extractPreviewUrls } from "../previews/preview-urls";
import { FoldingText } from "./FoldingText";

interface MessageBodyProps extends AttachmentActions {
  message: Message;
  showImagePreviews: boolean;
  showLinkPreviews: boolean;
  /** Shows the whole text, as where a search or a link has led. */
  forceExpanded?: boolean;
  onMentionClick: (userId: string, element: HTMLElement) => void;
}

/** An invitation leads to its meeting and nowhere else. */
function isMeetingMessage(text: string): boolean {
  return text.startsWith("**그룹 회의") && text.includes("\n[회의실 참여](");
}

/** What one ordinary message says: its text, its files, and a look at the links in it. */
export function MessageBody({
  message: { text, mentions, groupMentions, channelMention, attachments },
  showImagePreviews,
  showLinkPreviews,
  forceExpanded = false,
  onMentionClick,
  ...actions
}: MessageBodyProps) {
  const { onImageOpen } = actions;
  const previewUrls = isMeetingMessage(text) ? [] : extractPreviewUrls(text);
  return (
    <div className="message-body">
      {text !== "" && (
        <FoldingText forceExpanded={forceExpanded}>
          <MiniGameResultMessage text={text}>
            <MarkdownMessageWithFallback
              text={text}
              mentions={mentions}
              groupMentions={groupMentions}
              channelMention={channelMention}
              showImagePreviews={showImagePreviews}
              onMentionClick={onMentionClick}
              onImageOpen={onImageOpen}
            />
          </MiniGameResultMessage>
        </FoldingText>
      )}
      {attachments.length > 0 && (
        <MessageAttachments attachments={attachments} showImagePreviews={showImagePreviews} {...actions} />
      )}
      {previewUrls.length > 0 && (showImagePreviews || showLinkPreviews) && (
        <LinkPreviews
          urls={previewUrls}
          showImagePreviews={showImagePreviews}
          showLinkPreviews={showLinkPreviews}
          onImageOpen={onImageOpen}
        />
      )}
    </div>
  );
}

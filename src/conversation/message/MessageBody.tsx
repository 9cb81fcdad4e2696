/*
 * Draws a message's text as folding Markdown, then its attachments, then previews of the links
 * found in the text. The settings for previews come from the context of the list, and
 * useMessageSettings throws without it, so the body must stand under a MessageSettingsProvider.
 * The core is needed here only by the two click handlers.
 */
import "./MessageBody.css";
import { useMemo } from "react";
import { isMeetingMessage } from "../../contracts/meetings";
import type { Message } from "../../contracts/messages";
import { useCore } from "../../core/context";
import { openProfilePopover } from "../../panels/profile/open-profile";
import { MessageAttachments } from "../attachments/MessageAttachments";
import { openImagePreview } from "../images/open-image";
import { MarkdownMessageWithFallback } from "../markdown/MarkdownMessageWithFallback";
import { LinkPreviews } from "../previews/LinkPreviews";
import { extractPreviewUrls } from "../previews/preview-urls";
import { FoldingText } from "./FoldingText";
import { useMessageSettings } from "./MessageSettings";

/** What one ordinary message says: its text, its files, and a look at the links in it. */
export function MessageBody({ message }: { message: Message }) {
  const core = useCore();
  const { showImagePreviews, showLinkPreviews } = useMessageSettings();
  const { text, mentions, groupMentions, channelMention, attachments } = message;
  // An invitation leads to its meeting and nowhere else.
  const previewUrls = isMeetingMessage(text) ? [] : extractPreviewUrls(text);
  // A text is drawn again only when these change.
  const actions = useMemo(
    () => ({
      onMentionClick: (userId: string, name: HTMLElement) => void openProfilePopover(core, userId, name),
      onImageOpen: (url: string, description: string) => openImagePreview(core, url, description),
    }),
    [core],
  );
  // An empty text leaves out the fold and the Markdown altogether, while attachments are still
  // handed on. Previews need at least one link and one of the two settings: with both off nothing
  // is drawn, and with either on LinkPreviews gets every link found, whichever setting it was.
  return (
    <div className="message-body">
      {text !== "" && (
        <FoldingText>
          <MarkdownMessageWithFallback
            text={text}
            mentions={mentions}
            groupMentions={groupMentions}
            channelMention={channelMention}
            showImagePreviews={showImagePreviews}
            {...actions}
          />
        </FoldingText>
      )}
      <MessageAttachments attachments={attachments} />
      {previewUrls.length > 0 && (showImagePreviews || showLinkPreviews) && (
        <LinkPreviews urls={previewUrls} />
      )}
    </div>
  );
}

import { Suspense } from "react";
import type { Message } from "../../contracts/messages";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { dateTimeFormat } from "../../lib/format";
import { lazyScreen } from "../../lib/lazy";
import { openOnlineDocument } from "../../panels/documents/documents";
import { openProfilePopover } from "../../panels/profile/open-profile";
import { openAttachmentPreview } from "../attachments/open-preview";
import { openImagePreview } from "../images/open-image";
import { PollCard } from "../polls/PollCard";
import { closeConversationPoll, pollState, voteInPoll } from "../polls/polls";
import { MessageReactions } from "../reactions/MessageReactions";
import { toggleReaction } from "../reactions/toggle-reaction";
import type { MessageView } from "../timeline/useMessageView";
import { MessageBody } from "./MessageBody";

const ChannelSystemMessage = lazyScreen(
  () => import("./ChannelSystemMessage"),
  (module) => module.ChannelSystemMessage,
);

interface MessageContentProps {
  message: Message;
  view: MessageView;
  /** A search or a link leads here, so that no text is folded away. */
  isExpanded?: boolean;
}

/** What a message says and what others felt about it, as the conversation and its thread both show it. */
export function MessageContent({ message, view, isExpanded = false }: MessageContentProps) {
  const t = useTranslate();
  const core = useCore();
  const { clock } = view;
  const { editedAt } = message;
  const poll = useFeatureState(pollState, ({ list }) =>
    list.find(({ messageId }) => messageId === message.id),
  );
  const isPollBusy = useFeatureState(pollState, ({ busyId }) => poll !== undefined && busyId === poll.id);

  function drawBody() {
    if (message.systemEvent !== undefined) {
      return (
        <Suspense>
          <ChannelSystemMessage
            message={message}
            timeFormat={dateTimeFormat("time", clock)}
            dateTimeFormat={dateTimeFormat("date-time", clock)}
          />
        </Suspense>
      );
    }
    if (poll !== undefined) {
      return (
        <PollCard
          poll={poll}
          busy={isPollBusy}
          onVote={(vote) => voteInPoll(core, poll, vote)}
          onClose={() => closeConversationPoll(core, poll)}
        />
      );
    }
    return (
      <MessageBody
        message={message}
        showImagePreviews={view.showImagePreviews}
        showLinkPreviews={view.showLinkPreviews}
        forceExpanded={isExpanded}
        collaboraSettings={view.documentSettings}
        canEditDocument={view.canPost}
        onMentionClick={(userId, anchor) => openProfilePopover(core, userId, anchor)}
        onImageOpen={(url, name, all) => openImagePreview(core, url, name, all)}
        onAttachmentPreview={(value) => openAttachmentPreview(core, value)}
        onDocumentOpen={(attachment, permission) => openOnlineDocument(core, attachment, permission)}
      />
    );
  }

  return (
    <>
      {drawBody()}
      {editedAt && (
        <span className="message-edited" title={dateTimeFormat("time", clock).format(Date.parse(editedAt))}>
          {t("수정됨")}
        </span>
      )}
      <MessageReactions message={message} onToggle={(emoji) => void toggleReaction(core, message, emoji)} />
    </>
  );
}

import { Suspense } from "react";
import type { Message } from "../../contracts/messages";
import type { Poll } from "../../contracts/polls";
import { useActions } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { dateTimeFormat } from "../../lib/format";
import { lazyScreen } from "../../lib/lazy";
import { PollCard } from "../polls/PollCard";
import { MessageReactions } from "../reactions/MessageReactions";
import type { MessageView } from "../timeline/useMessageView";
import { MessageBody } from "./MessageBody";

const ChannelSystemMessage = lazyScreen(
  () => import("./ChannelSystemMessage"),
  (module) => module.ChannelSystemMessage,
);

interface MessageContentProps {
  message: Message;
  view: MessageView;
  poll: Poll | undefined;
  isPollBusy: boolean;
  /** A search or a link leads here, so that no text is folded away. */
  isExpanded?: boolean;
}

/** What a message says and what others felt about it, as the conversation and its thread both show it. */
export function MessageContent({ message, view, poll, isPollBusy, isExpanded = false }: MessageContentProps) {
  const t = useTranslate();
  const actions = useActions();
  const { clock } = view;
  const { editedAt } = message;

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
          onVote={(vote) => actions.voteInPoll(poll, vote)}
          onClose={() => actions.closeConversationPoll(poll)}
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
        onMentionClick={actions.openProfilePopover}
        onImageOpen={actions.openImagePreview}
        onAttachmentPreview={actions.openAttachmentPreview}
        onDocumentOpen={actions.openOnlineDocument}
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
      <MessageReactions message={message} onToggle={(emoji) => void actions.toggleReaction(message, emoji)} />
    </>
  );
}

/*
 * Chooses one of three forms for a message: a system event comes first, then a poll, and otherwise
 * the body with its mentions and attachments. The label for an edit and the reactions follow
 * whichever form was chosen.
 */
import type { Poll } from "../../contracts/activities";
import type { Message } from "../../contracts/messages";
import { translate } from "../../language/translate";
import { dateTimeFormat } from "../../lib/format";
import { useActions } from "../core/context";
import { ChannelSystemMessage, MessageBody, MessageReactions, PollCard } from "./stand-ins";
import type { MessageView } from "./useMessageView";

interface MessageContentProps {
  message: Message;
  /**
   * Besides the clock it carries the settings for previews and documents. Its canPost also decides
   * whether the body gets leave to edit a document.
   */
  view: MessageView;
  /**
   * Undefined leads to the body. A system event is drawn as such even if a poll is given.
   */
  poll: Poll | undefined;
  /**
   * Reaches the poll card alone; the other two forms ignore it.
   */
  isPollBusy: boolean;
  /** A search or a link leads here, so that no text is folded away. */
  isExpanded?: boolean;
}

/** What a message says, as the conversation and its thread both show it. */
export function MessageContent({ message, view, poll, isPollBusy, isExpanded = false }: MessageContentProps) {
  const actions = useActions();
  const { clock } = view;
  const { language } = clock;
  // Without a value there is no label. With one, the label itself stays short and the time of the
  // edit stands in its title.
  const { editedAt } = message;
  return (
    <>
      {message.systemEvent !== undefined ? (
        <ChannelSystemMessage
          message={message}
          language={language}
          timeFormat={dateTimeFormat("time", clock)}
          dateTimeFormat={dateTimeFormat("date-time", clock)}
        />
      ) : poll !== undefined ? (
        <PollCard poll={poll} language={language} busy={isPollBusy} />
      ) : (
        <MessageBody
          message={message}
          mentions={message.mentions}
          groupMentions={message.groupMentions}
          channelMention={message.channelMention}
          attachments={message.attachments}
          showImagePreviews={view.showImagePreviews}
          showLinkPreviews={view.showLinkPreviews}
          language={language}
          forceExpanded={isExpanded}
          collaboraSettings={view.documentSettings}
          canEditDocument={view.canPost}
          onMentionClick={actions.openProfilePopover}
        />
      )}
      {editedAt && (
        <span className="message-edited" title={dateTimeFormat("time", clock).format(Date.parse(editedAt))}>
          {translate(language, "수정됨")}
        </span>
      )}
      <MessageReactions message={message} language={language} onToggle={() => {}} />
    </>
  );
}

/*
 * Frames the open thread in a side panel, with the messages as its body and the reply composer in
 * its footer. The view names the thread and the conversation, so the composer does not wait for
 * the thread to load. An empty element after the messages marks the end, and useFollowReplies
 * watches it to learn whether the person has read to the bottom and to scroll there.
 */
import "./ThreadPanel.css";
import { Suspense, useRef } from "react";
import { useCore, useSlice } from "../../core/context";
import { closePanel } from "../../core/navigation/navigate";
import { useComposerCovered } from "../../core/navigation/useComposerCovered";
import { getThreadRootId, isDirectMessage } from "../../core/navigation/view";
import { Place } from "../../core/Place";
import { canPostInConversation } from "../../core/team/rights";
import { findConversation } from "../../core/team/team";
import { useTranslate } from "../../language/useTranslate";
import { isTouchScreen } from "../../lib/screen";
import { SidePanel } from "../../ui/SidePanel";
import { MessageComposer } from "../composer/MessageComposer";
import { MessageSettingsProvider } from "../message/MessageSettings";
import { TouchedMessageBar } from "../message-actions/feature";
import { ThreadMessages } from "./ThreadMessages";
import { useFollowReplies } from "./useFollowReplies";

/** The open thread, and the composer of its replies. */
export function ThreadPanel() {
  const t = useTranslate();
  const core = useCore();
  // Whoever has come to answer can write while the replies are on their way.
  const rootId = useSlice(({ view }) => getThreadRootId(view));
  // Undefined while no conversation is open; the composer is then left out, as it is without a
  // root or without the right to post.
  const conversationId = useSlice(({ view }) => view.conversation?.id);
  const isDirect = useSlice(({ view }) => isDirectMessage(view));
  const canPost = useSlice(canPostInConversation);
  // The name is looked up anew from the team data, so it can be missing; the subtitle then falls
  // back to a general word.
  const name = useSlice(
    ({ team, view }) => findConversation(team.bootstrap, view.conversation?.id)?.displayName,
  );
  // Must stay a direct child of the panel's body, after the messages: holdPlace corrects the
  // scroll position of this element's parent.
  const end = useRef<HTMLDivElement>(null);
  // While this holds, the toasts and what belongs above the composer get their places in this
  // footer.
  const isComposerCovered = useComposerCovered();
  useFollowReplies(end);
  // The composer is keyed by the root, so changing threads mounts a new one and no local state is
  // carried from one thread to another.
  return (
    <SidePanel
      className="info-panel thread-panel"
      title={t("스레드")}
      label={t("메시지 스레드")}
      subtitle={name ?? t("대화")}
      closeLabel={t("스레드 닫기")}
      onClose={() => closePanel(core)}
      footer={
        <>
          {isTouchScreen() && (
            <Suspense>
              <TouchedMessageBar surface="thread" />
            </Suspense>
          )}
          {isComposerCovered && (
            <>
              <Place name="toasts" />
              <Place name="composerTop" />
            </>
          )}
          {rootId !== undefined && conversationId !== undefined && canPost && (
            <MessageComposer
              key={rootId}
              place={{
                id: conversationId,
                kind: isDirect ? "direct" : "channel",
                replyToMessageId: rootId,
              }}
              name={t("스레드에 답글")}
              inputId="thread-message-input"
            />
          )}
        </>
      }
    >
      <MessageSettingsProvider>
        <ThreadMessages />
      </MessageSettingsProvider>
      <div ref={end} className="thread-end" />
    </SidePanel>
  );
}

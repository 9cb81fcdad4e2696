import "./ConversationView.css";
import { useSlice } from "../core/context";
import { useComposerCovered } from "../core/navigation/useCovered";
import { isConversationCovered } from "../core/navigation/view";
import { Place } from "../core/Place";
import { useTranslate } from "../language/useTranslate";
import { ComposerArea } from "./composer/ComposerArea";
import { ConversationHeader } from "./header/ConversationHeader";
import { MessageSettingsProvider } from "./message/MessageSettings";
import { TouchedMessageBar } from "./message-actions/TouchedMessageBar";
import { JumpToLatest } from "./timeline/JumpToLatest";
import { MessageList } from "./timeline/MessageList";

/** The open conversation. It stays mounted under other views: its composer holds files and edits that no draft keeps. */
export function ConversationView() {
  const t = useTranslate();
  const isCovered = useSlice(({ view }) => isConversationCovered(view));
  // On phones it lies under any open panel, where nobody must write or press anything unseen.
  const isInert = useComposerCovered();
  return (
    <section
      className={isCovered ? "conversation workspace-view-hidden" : "conversation"}
      aria-label={t("대화")}
      hidden={isCovered}
      inert={isInert}
    >
      <ConversationHeader />
      <Place name="conversationTop" />
      <MessageSettingsProvider>
        <MessageList />
      </MessageSettingsProvider>
      <TouchedMessageBar surface="timeline" />
      <JumpToLatest />
      <ComposerArea />
    </section>
  );
}

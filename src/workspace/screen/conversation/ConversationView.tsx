import "./ConversationView.css";
import { translate } from "../../../language/translate";
import { useWorkspaceLanguage } from "../../core/context";
import { MessageList } from "../../timeline/MessageList";
import { useConversationCovered } from "../useCovered";
import { ComposerArea } from "./ComposerArea";
import { ConversationHeader } from "./ConversationHeader";
import { NoticeStrip } from "./NoticeStrip";
import { WayToLatest } from "./WayToLatest";

/** The open conversation. It stays mounted under other views: its composer holds files and edits that no draft keeps. */
export function ConversationView() {
  const language = useWorkspaceLanguage();
  const isCovered = useConversationCovered();
  return (
    <section
      className={isCovered ? "conversation workspace-view-hidden" : "conversation"}
      aria-label={translate(language, "대화")}
      hidden={isCovered}
    >
      <ConversationHeader />
      <NoticeStrip />
      <MessageList />
      <WayToLatest />
      <ComposerArea />
    </section>
  );
}

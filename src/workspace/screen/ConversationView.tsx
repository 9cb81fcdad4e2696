/*
 * Draws the conversation section and hides it, instead of removing it, while drafts, mail or the
 * absent screen is open. One flag, worked out on each render from workspace state and a hook,
 * drives both the class and the hidden attribute, so the two cannot disagree.
 */
import "./ConversationView.css";
import { translate } from "../../language/translate";
import { useSlice, useWorkspaceLanguage } from "../core/context";
import { MessageList } from "../timeline/MessageList";
import { useAbsentScreen } from "./AbsentView";
import { ComposerArea } from "./ComposerArea";
import { ConversationHeader } from "./ConversationHeader";
import { NoticeStrip } from "./NoticeStrip";
import { WayToLatest } from "./WayToLatest";

/** The open conversation. It stays mounted under other views: its composer holds files and edits that no draft keeps. */
export function ConversationView() {
  const language = useWorkspaceLanguage();
  // Any mail value other than undefined covers the conversation, even an empty one.
  const isCovered = useSlice(({ view }) => view.drafts || view.mail !== undefined);
  const isAbsentScreenOpen = useAbsentScreen();
  const isHidden = isCovered || isAbsentScreenOpen;
  return (
    <section
      className={isHidden ? "conversation workspace-view-hidden" : "conversation"}
      aria-label={translate(language, "대화")}
      hidden={isHidden}
    >
      <ConversationHeader />
      <NoticeStrip />
      <MessageList />
      <WayToLatest />
      <ComposerArea />
    </section>
  );
}

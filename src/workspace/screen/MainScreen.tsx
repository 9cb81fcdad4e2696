import "./MainScreen.css";
import { translate } from "../../language/translate";
import { useSlice, useWorkspaceLanguage } from "../core/context";
import { MessageList } from "../timeline/MessageList";
import { ComposerArea } from "./ComposerArea";
import { DraftsView } from "./DraftsView";

export function MainScreen() {
  const language = useWorkspaceLanguage();
  const isDraftsOpen = useSlice(({ view }) => view.drafts);
  return (
    <main className="workspace">
      {isDraftsOpen && <DraftsView />}
      {/* It stays mounted: its composer holds files and edits that no draft keeps. */}
      <section className="conversation" aria-label={translate(language, "대화")} hidden={isDraftsOpen}>
        <MessageList />
        <ComposerArea />
      </section>
    </main>
  );
}

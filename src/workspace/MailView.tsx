import { Suspense } from "react";
import { isAssistantShown } from "../ai/panel-state";
import { useActions, useCore, useSlice, useWorkspaceLanguage } from "../core/context";
import { neighbours } from "../core/neighbours";
import { translate } from "../language/translate";
import { buildSettingsPath } from "../lib/routes";
import { useWorkspaceSearch } from "../panels/search/useWorkspaceSearch";

/** Personal mail, in the conversation's place. */
export function MailView() {
  const mail = useSlice(({ view }) => view.mail);
  return mail && neighbours.MailWorkspace && <OpenMail query={mail.query} />;
}

function OpenMail({ query }: { query: string }) {
  const core = useCore();
  const { navigate, toggleAssistant } = useActions();
  const language = useWorkspaceLanguage();
  const isSearchOpen = useWorkspaceSearch(core.search, ({ open }) => open);
  const isAssistantOpen = useSlice((state) => isAssistantShown(state, isSearchOpen));
  const aiSettings = useSlice(({ team }) => team.aiSettings);
  const { MailWorkspace } = neighbours;
  if (MailWorkspace === undefined) return null;
  return (
    <section className="conversation" aria-label="메일함">
      <Suspense fallback={<p role="status">{translate(language, "로딩…")}</p>}>
        <MailWorkspace
          userId={core.userId}
          locationSearch={query}
          aiOpen={isAssistantOpen}
          aiSettings={aiSettings}
          onNavigate={navigate}
          onOpenSidebar={() => core.patch("overlays", { mobileSidebar: true })}
          onSettings={() => navigate(buildSettingsPath("mail"))}
          onToggleAi={toggleAssistant}
        />
      </Suspense>
    </section>
  );
}

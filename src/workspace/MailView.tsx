/*
 * Fills the conversation's place with the mail component of the neighbours while view.mail is set.
 * MailView checks that both are there and passes the query on; OpenMail follows the rest of the
 * state, so those slices are read only while mail shows.
 */
import { Suspense } from "react";
import { isAssistantShown } from "../ai/panel-state";
import { useActions, useCore, useSlice } from "../core/context";
import { neighbours } from "../core/neighbours";
import { useTranslate } from "../language/useTranslate";
import { buildSettingsPath } from "../lib/routes";
import { useWorkspaceSearch } from "../panels/search/useWorkspaceSearch";

/** Personal mail, in the conversation's place. */
export function MailView() {
  const mail = useSlice(({ view }) => view.mail);
  return mail && neighbours.MailWorkspace && <OpenMail query={mail.query} />;
}

function OpenMail({ query }: { query: string }) {
  const t = useTranslate();
  const core = useCore();
  const { navigate, toggleAssistant } = useActions();
  // Whether the assistant shows depends on the search too, which has its own store in core.search,
  // so this is read first and handed to the selector below.
  const isSearchOpen = useWorkspaceSearch(core.search, ({ open }) => open);
  const isAssistantOpen = useSlice((state) => isAssistantShown(state, isSearchOpen));
  const aiSettings = useSlice(({ team }) => team.aiSettings);
  const { MailWorkspace } = neighbours;
  // MailView has checked this already; the test here narrows the type for the JSX.
  if (MailWorkspace === undefined) return null;
  return (
    <section className="conversation" aria-label="메일함">
      <Suspense fallback={<p role="status">{t("로딩…")}</p>}>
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

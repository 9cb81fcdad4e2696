/*
 * Describes mail to the app as one Feature object: its sidebar entry, screen, search tab and
 * settings section. The sidebar entry and the settings are imported directly, while the mailbox
 * and the search results sit behind dynamic imports.
 */
import type { Feature } from "../core/feature";
import { lazyScreen } from "../lib/lazy";
import { MailSidebarEntry } from "./arrivals/MailSidebarEntry";
import { MailSettings } from "./settings/screen";

const WorkspaceMailSearchResults = lazyScreen(
  () => import("./search/WorkspaceMailSearchResults"),
  (module) => module.WorkspaceMailSearchResults,
);
const MailWorkspace = lazyScreen(
  () => import("./mailbox/MailWorkspace"),
  (module) => module.MailWorkspace,
);

export const mail: Feature = {
  places: { sidebarTop: MailSidebarEntry },
  // The watchers and the sign-out handling are imported only when this is called.
  later: () => import("./arrivals/later"),
  screens: { mail: { place: "conversation", Screen: MailWorkspace } },
  searchTabs: [{ id: "mail", label: "메일", Results: WorkspaceMailSearchResults }],
  settingsSections: [
    {
      id: "mail",
      label: "메일함 연동",
      icon: "mail",
      Screen: MailSettings,
      loading: "메일 설정을 불러오는 중…",
      savesItself: true,
    },
  ],
};

import type { Feature } from "../core/feature";
import { withEnglish } from "../language/english-tables";
import { lazyScreen } from "../lib/lazy";
import { MailSidebarEntry } from "./arrivals/MailSidebarEntry";
import { MailSettings } from "./settings/screen";

const loadEnglish = () => import("./english");
const WorkspaceMailSearchResults = lazyScreen(
  () =>
    withEnglish(import("./search/WorkspaceMailSearchResults"), loadEnglish, () => import("./search/english")),
  (module) => module.WorkspaceMailSearchResults,
);
const MailWorkspace = lazyScreen(
  () =>
    withEnglish(
      import("./mailbox/MailWorkspace"),
      loadEnglish,
      () => import("./mailbox/english"),
      () => import("./threads/english"),
      () => import("./reading/english"),
      () => import("./writing/english"),
      () => import("./assistant/english"),
    ),
  (module) => module.MailWorkspace,
);

export const mail: Feature = {
  places: { sidebarTop: MailSidebarEntry },
  later: () => withEnglish(import("./arrivals/later"), () => import("./arrivals/english")),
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

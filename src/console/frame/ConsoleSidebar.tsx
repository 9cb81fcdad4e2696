/*
 * Draws the console's menu from consoleMenuGroups, cut down to what the person's role may open and
 * to what the search field asks for. The role, the group management flag and the open section come
 * from the core's state, while the search text lives only in this component. A press goes through
 * openSection, and the changed route then comes back through the slice to mark the open button and
 * scroll it into sight.
 */
import { useState } from "react";
import type { WorkspaceRole } from "../../contracts/people";
import { useCore, useSlice } from "../../core/context";
import type { KnownText } from "../../language/texts";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { localeOf } from "../../lib/locale";
import { canAccessConsoleSection } from "../../lib/routes";
import { Icon } from "../../ui/Icon";
import { SearchField } from "../../ui/SearchField";
import { consoleMenuGroups } from "./menu";
import { openSection } from "./open-section";
import { consolePages } from "./pages";

const roleNames: Record<WorkspaceRole, KnownText> = {
  system_admin: "슈퍼 관리자",
  workspace_admin: "팀 관리자",
  member: "그룹 관리자",
};

/** The menu is longer than most screens, and far longer than the strip on phones. */
function bringIntoSight(button: HTMLButtonElement | null): void {
  // React passes null when the button goes away, hence the optional call. As the function stays
  // the same between renders, React calls it when a button becomes the open one or is mounted, not
  // on every keystroke in the search.
  button?.scrollIntoView({ block: "nearest", inline: "center" });
}

/** The way to every section that the person may open; on phones a strip above the page. */
export function ConsoleSidebar() {
  const t = useTranslate();
  const core = useCore();
  const locale = localeOf(useLanguage());
  const [query, setQuery] = useState("");
  const role = useSlice(({ team }) => team.bootstrap.filePolicy.adminRole);
  const managesGroups = useSlice(({ team }) => team.bootstrap.managedUserGroupIds.length > 0);
  // Undefined on any other route, so that no button is marked as the current page.
  const open = useSlice(({ view: { route } }) =>
    route.kind === "system-console" ? route.section : undefined,
  );
  // Labels are lowercased by the same locale below, so case does not matter. A blank query becomes
  // "", which every label includes, and the whole menu shows.
  const wanted = query.trim().toLocaleLowerCase(locale);
  const groups = consoleMenuGroups.flatMap(({ label, items }) => {
    // The search looks at translated item labels only: typing a group's heading does not bring up
    // its items.
    const shown = items.filter(
      (item) =>
        consolePages[item.section] !== undefined &&
        canAccessConsoleSection(role, item.section, managesGroups) &&
        t(item.label).toLocaleLowerCase(locale).includes(wanted),
    );
    // flatMap drops the empty array, so a group without matches loses its heading too, and
    // groups.length === 0 means that nothing was found.
    return shown.length > 0 ? { label, items: shown } : [];
  });
  return (
    <div className="console-sidebar">
      <div className="console-sidebar-title">
        <Icon name="settings" />
        <div>
          <strong>{t("시스템 콘솔")}</strong>
          <p>{t(roleNames[role])}</p>
        </div>
      </div>
      <SearchField
        label={t("설정 검색")}
        value={query}
        onChange={setQuery}
        found={groups.reduce((count, { items }) => count + items.length, 0)}
      />
      <nav className="fading-rows" aria-label={t("시스템 콘솔 메뉴")}>
        {groups.map(({ label, items }) => (
          <section key={label} aria-label={t(label)}>
            <h2>{t(label)}</h2>
            {items.map(({ section, label: name, icon }) => (
              <button
                key={section}
                ref={section === open ? bringIntoSight : undefined}
                type="button"
                className="console-menu-item"
                aria-current={section === open ? "page" : undefined}
                onClick={() => openSection(core, section)}
              >
                <Icon name={icon} size={16} />
                {t(name)}
              </button>
            ))}
          </section>
        ))}
        {groups.length === 0 && <p className="console-menu-empty">{t("검색 결과 없음")}</p>}
      </nav>
    </div>
  );
}

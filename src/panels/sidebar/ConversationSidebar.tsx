/*
 * Lays out the sidebar: header, search field and lists, with a named place above and below the
 * lists. The query lives here; the field shows it at once, the lists get it deferred and can set
 * it themselves. A class marks the pane as open while the view's menu is the sidebar drawer.
 */
import "./ConversationSidebar.css";
import { useDeferredValue, useState } from "react";
import { useSlice } from "../../core/context";
import { sidebarDrawer } from "../../core/navigation/view";
import { Place } from "../../core/Place";
import { useTranslate } from "../../language/useTranslate";
import { SearchField } from "../../ui/SearchField";
import { SidebarHeader } from "./SidebarHeader";
import { SidebarLists } from "./SidebarLists";

/** The pane from which people reach every conversation of the team. */
export function ConversationSidebar() {
  const t = useTranslate();
  const isDrawerOpen = useSlice(({ view }) => view.menu === sidebarDrawer);
  const [query, setQuery] = useState("");
  // Typing never waits for a thousand rows.
  const shownQuery = useDeferredValue(query);

  return (
    <aside
      id="channel-sidebar"
      className={isDrawerOpen ? "conversation-sidebar mobile-open" : "conversation-sidebar"}
      aria-label={t("채널 목록")}
      tabIndex={-1}
    >
      <SidebarHeader />
      <SearchField
        className="conversation-sidebar-filter"
        label={t("대화 검색")}
        clearLabel={t("검색 지우기")}
        value={query}
        onChange={setQuery}
        onKeyDown={(event) => {
          // During composition, as in typing Korean, Escape belongs to the input method, and with
          // an empty field it is left to whatever else handles it.
          if (event.key !== "Escape" || query === "" || event.nativeEvent.isComposing) return;
          // The key empties the field and closes nothing else.
          event.preventDefault();
          setQuery("");
        }}
      />
      <Place name="sidebarTop" />
      <SidebarLists query={shownQuery} onQueryChange={setQuery} />
      <Place name="sidebarBottom" />
    </aside>
  );
}

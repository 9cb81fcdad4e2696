/*
 * Switches between two faces of the phone bar: the row of buttons, and a search field that takes
 * its place. The choice is local state, whereas the sidebar, the dialogs and the info panel are
 * read from the shared view, so their buttons follow changes made elsewhere. Search can begin from
 * its own button or from the more menu, which is given a callback for it.
 */
import "./MobileBar.css";
import { useRef, useState } from "react";
import { useCore, useSlice } from "../../core/context";
import { openDialog } from "../../core/navigation/dialogs";
import { toggleMenu } from "../../core/navigation/navigate";
import { getOpenConversation, sidebarDrawer } from "../../core/navigation/view";
import { Place } from "../../core/Place";
import { useTranslate } from "../../language/useTranslate";
import { HeaderButton } from "../../ui/HeaderButton";
import { useKeyLayer } from "../../ui/useKeyLayer";
import { toggleInfo } from "../info/feature";
import { SearchBox } from "../search/SearchBox";
import { closeSearch } from "../search/search";
import { MobileMenu } from "./feature";
import { MobileConversationButton } from "./MobileConversationButton";

/** On phones: the open conversation, and the ways to everything else. */
export function MobileBar() {
  const t = useTranslate();
  const core = useCore();
  // Both "closed" and "left" show the buttons. They differ in focus: the search button is mounted
  // anew after a search and takes the focus then, but must not grab it when the bar first appears.
  const [search, setSearch] = useState<"closed" | "open" | "left">("closed");
  const moreButton = useRef<HTMLButtonElement>(null);
  const isSidebarOpen = useSlice(({ view }) => view.menu === sidebarDrawer);
  // Dialogs are matched by component reference, so this has to be the same MobileMenu that is
  // passed to openDialog below.
  const isMenuOpen = useSlice(({ view }) => view.dialogs.some(({ Dialog }) => Dialog === MobileMenu));

  // The one way out of the search, shared by the key layer, the field and the close button. It
  // ends the shared search as well as hiding the field, which setSearch alone would not do.
  const leaveSearch = () => {
    closeSearch(core);
    setSearch("left");
  };
  // This return has to stay below the hooks above, since React needs them to run in the same order
  // on each render.
  if (search === "open") return <MobileSearch onLeave={leaveSearch} />;
  return (
    <>
      <HeaderButton
        icon="sidebar"
        label={t("채널 목록 열기")}
        aria-expanded={isSidebarOpen}
        onClick={() => toggleMenu(core, sidebarDrawer)}
      />
      <MobileConversationButton />
      <Place name="conversationHeader" />
      <HeaderButton
        icon="search"
        label={t("검색")}
        // Whoever leaves the search goes on from where they began it.
        autoFocus={search === "left"}
        onClick={() => setSearch("open")}
      />
      <MobileInfoButton />
      <HeaderButton
        ref={moreButton}
        icon="more-horizontal"
        label={t("더보기")}
        aria-haspopup="dialog"
        aria-controls="mobile-global-menu"
        aria-expanded={isMenuOpen}
        onClick={() =>
          openDialog(core, MobileMenu, { anchor: moreButton, onSearch: () => setSearch("open") })
        }
      />
    </>
  );
}

/** Takes the place of the bar until the person has done with it. */
function MobileSearch({ onLeave }: { onLeave: () => void }) {
  const t = useTranslate();
  // Registered while the search is mounted, so the key layer leaves the search rather than
  // something beneath it.
  useKeyLayer(onLeave);
  return (
    <div className="mobile-search">
      <SearchBox id="mobile-global-search-input" autoFocus onLeave={onLeave} />
      <HeaderButton icon="close" label={t("검색 닫기")} onClick={onLeave} />
    </div>
  );
}

function MobileInfoButton() {
  const t = useTranslate();
  const core = useCore();
  // With no open conversation the kind is undefined: the button is then disabled and carries the
  // channel wording.
  const kind = useSlice(({ view }) => getOpenConversation(view)?.kind);
  const isOpen = useSlice(({ view }) => view.panel?.name === "info");
  return (
    <HeaderButton
      icon="info"
      label={kind === "direct" ? t("대화 정보") : t("채널 정보")}
      disabled={kind === undefined}
      aria-pressed={isOpen}
      onClick={() => toggleInfo(core)}
    />
  );
}

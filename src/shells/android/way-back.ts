import type { Core } from "../../core/core";
import { navigate } from "../../core/navigation/navigate";
import { sidebarDrawer } from "../../core/navigation/view";
import { watch } from "../../core/watch";
import { buildConversationPath } from "../../lib/routes";

/** What the app adds to the address with which it opens the web client. */
const openingParameters = ["nativeWeb", "nativeServerId"];

const isListOpen = (core: Core) => core.state.view.menu === sidebarDrawer;
/** The list of conversations has this address to itself. */
const isAtList = (core: Core) => core.state.view.pathname === "/";

/** Puts the list of conversations below whatever the app has opened: Back leads there before it leaves the app. */
export function startWayBack(core: Core): () => void {
  const { pathname, searchParams } = new URL(location.href);
  const isOpening = openingParameters.some((name) => searchParams.has(name));
  for (const name of openingParameters) searchParams.delete(name);
  if (isListOpen(core) || isOpening) history.replaceState(null, "", "/");
  if (isOpening && !isListOpen(core)) {
    history.pushState(null, "", searchParams.size === 0 ? pathname : `${pathname}?${searchParams}`);
  }

  const showList = () => {
    if (isAtList(core)) core.patch("view", { menu: sidebarDrawer });
  };
  addEventListener("popstate", showList);
  const stop = watch(
    core,
    ({ view }) => view.menu,
    (menu) => {
      const { conversation } = core.state.view;
      // Whoever only closes the list has chosen the conversation below it.
      if (menu !== undefined || !isAtList(core) || conversation === undefined) return;
      navigate(core, buildConversationPath(conversation.kind, conversation.id));
    },
  );
  return () => {
    removeEventListener("popstate", showList);
    stop();
  };
}

import type { Core } from "../../core/core";
import { sidebarDrawer } from "../../core/navigation/view";
import { parseRoute } from "../../lib/routes";

/** What the app adds to the address with which it opens the web client. */
const openingParameters = ["nativeWeb", "nativeServerId"];

/**
 * Puts the list of conversations below the message with which the app has opened the page, as for a notification: Back
 * leads there before it leaves the app.
 */
export function startWayBack(core: Core): () => void {
  const { pathname, searchParams } = new URL(location.href);
  const isOpening = openingParameters.some((name) => searchParams.has(name));
  if (isOpening && parseRoute(pathname).kind !== "home") {
    for (const name of openingParameters) searchParams.delete(name);
    history.replaceState(null, "", "/");
    history.pushState(null, "", searchParams.size === 0 ? pathname : `${pathname}?${searchParams}`);
  }
  const showList = () => {
    if (core.state.view.pathname === "/") core.patch("view", { menu: sidebarDrawer });
  };
  addEventListener("popstate", showList);
  return () => removeEventListener("popstate", showList);
}

import { askShell } from "../../lib/shell";
import { readStorageItem, removeStorageItem, writeStorageItem } from "../../lib/storage";
import { addressKey, besideKey } from "./finish-sign-on";

const path = "/api/v1/sso/login";

/** Hands the page over to the company's sign-on, which leads back to the start of this site. */
export function startSignOn(): void {
  const address = new URL(location.href);
  // A failed try has led back to the start, too: the next one is still for where the person came for.
  const isNextTry = address.pathname === "/" && address.searchParams.has("loginError");
  // Coming back here must not show an old failure.
  address.searchParams.delete("loginError");
  if (!isNextTry || readStorageItem("tab", addressKey) === undefined)
    writeStorageItem("tab", addressKey, address.href);
  history.replaceState(null, "", address);
  location.assign(path);
}

/** Signs in beside an open team, which would lose what is being written if its own page went. */
export function signOnBeside(): void {
  // A tab that a page opens takes a copy of what that page keeps for its own.
  writeStorageItem("tab", besideKey, "true");
  const beside = askShell("isApp") ? null : open(path, "_blank");
  removeStorageItem("tab", besideKey);
  if (beside === null) startSignOn();
}

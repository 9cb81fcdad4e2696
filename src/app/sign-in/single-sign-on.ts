import { askShell } from "../../lib/shell";
import { readStorageItem, removeStorageItem, writeStorageItem } from "../../lib/storage";

const path = "/api/v1/sso/login";
const addressKey = "pellora:sign-in-address";
const besideKey = "pellora:signs-in-beside";

/** Hands the page over to the company's sign-on, which leads back to the start of this site. */
export function startSignOn(): void {
  const address = new URL(location.href);
  // Coming back here must not show an old failure.
  address.searchParams.delete("loginError");
  writeStorageItem("tab", addressKey, address.href);
  history.replaceState(null, "", location.pathname);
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

/** Goes on after the sign-on: a tab that was there for nothing else closes, any other one gets its address back. */
export function finishSignOn(): void {
  if (readStorageItem("tab", besideKey) !== undefined) {
    removeStorageItem("tab", besideKey);
    close();
  }
  const address = readStorageItem("tab", addressKey);
  removeStorageItem("tab", addressKey);
  if (address !== undefined && location.pathname === "/") history.replaceState(null, "", address);
}

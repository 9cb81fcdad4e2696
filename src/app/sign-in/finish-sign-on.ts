import { readStorageItem, removeStorageItem } from "../../lib/storage";

export const addressKey = "pellora:sign-in-address";
export const besideKey = "pellora:signs-in-beside";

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

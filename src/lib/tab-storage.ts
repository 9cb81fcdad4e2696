import { askShell } from "./shell";
import type { StorageKind } from "./storage";

/**
 * Where a page leaves what the tab's next one goes on with. An app with a single page may have been closed with its tab, as
 * phones do with apps out of sight.
 */
export const findTabStorage = (): StorageKind => (askShell("showsOnePage") ? "persistent" : "tab");

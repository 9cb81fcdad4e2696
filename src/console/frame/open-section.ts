import type { Core } from "../../core/core";
import { mayLeave } from "../../core/navigation/may-leave";
import { navigate } from "../../core/navigation/navigate";
import { buildConsoleSectionPath, type ConsoleSection } from "../../lib/routes";

/**
 * Opens another page of the console, unless the person wants to keep what they have written on this one. From one that was
 * linked, Back leads to the page with the link.
 */
export function openSection(core: Core, section: ConsoleSection, isLinked = false): void {
  if (mayLeave(core, "page")) navigate(core, buildConsoleSectionPath(section), { replace: !isLinked });
}

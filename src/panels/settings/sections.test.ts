/*
 * Checks the order of the settings sections and the search in their names against one core that
 * the cases share. The English table has to load first, since searches in English read translated
 * names, and a mail feature made up here brings a section from outside.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import type { Core } from "../../core/core";
import type { Feature } from "../../core/feature";
import { createTestCore } from "../../core/test-core";
import { loadTable } from "../../language/english-tables";
import type { Language } from "../../language/translate";
import { findMyPageSection, listMyPageSections } from "./sections";

const mail: Feature = {
  settingsSections: [{ id: "mail", label: "메일", icon: "mail", Screen: () => null }],
};
let core: Core;

beforeAll(async () => {
  await loadTable(() => import("../english"));
  core = createTestCore({}, "/", [mail]);
  // With custom statuses off the status section is left out, which is why the search for "상태"
  // below finds nothing.
  core.patch("team", ({ bootstrap }) => ({
    bootstrap: {
      ...bootstrap,
      teamUserSettings: { ...bootstrap.teamUserSettings, customStatusesEnabled: false },
    },
  }));
});
afterAll(() => vi.unstubAllGlobals());

it("puts a section of another feature in its place", () => {
  const ids = listMyPageSections(core).map(({ id }) => id);
  expect([ids[0], ids.slice(-4)]).toEqual(["profile", ["security", "mail", "advanced", "licenses"]]);
});

it.each<[string, Language, string | undefined]>([
  [" 알림 ", "ko", "notifications"],
  ["ACCESS", "en", "accessibility"],
  ["알림", "en", "notifications"],
  ["access", "ko", undefined],
  ["  ", "ko", undefined],
  ["상태", "ko", undefined],
])("the search for %j in %s finds %s", (text, language, section) => {
  expect(findMyPageSection(listMyPageSections(core), text, language)).toBe(section);
});

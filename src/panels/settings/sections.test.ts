import { beforeAll, expect, it } from "vitest";
import { loadTable } from "../../language/english-tables";
import type { Language } from "../../language/translate";
import { findMyPageSection, listMyPageSections } from "./sections";

beforeAll(() => loadTable(() => import("./english")));

it.each<[string, Language, string | undefined]>([
  [" 알림 ", "ko", "notifications"],
  ["ACCESS", "en", "accessibility"],
  ["알림", "en", "notifications"],
  ["access", "ko", undefined],
  ["  ", "ko", undefined],
  ["상태", "ko", undefined],
])("the search for %j in %s finds %s", (text, language, section) => {
  expect(findMyPageSection(listMyPageSections(false), text, language)).toBe(section);
});

import { beforeAll, expect, it } from "vitest";
import { type Language, prepareLanguage } from "../../language/translate";
import { findMyPageSection, listMyPageSections } from "./sections";

beforeAll(() => prepareLanguage("en"));

it.each<[string, Language, string | undefined]>([
  [" 알림 ", "ko", "notifications"],
  ["NOTIF", "en", "notifications"],
  ["알림", "en", "notifications"],
  ["notif", "ko", undefined],
  ["  ", "ko", undefined],
  ["상태", "ko", undefined],
])("the search for %j in %s finds %s", (text, language, section) => {
  expect(findMyPageSection(listMyPageSections(false), text, language)).toBe(section);
});

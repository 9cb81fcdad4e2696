/*
 * Renders the banner page to static markup and reads from its submit button whether the given
 * banner may be saved. The cases cover both halves of that rule: the title and text an enabled
 * banner needs, and the contrast needed even when it is off.
 */
import { renderToStaticMarkup } from "react-dom/server";
import { expect, test } from "vitest";
import { WorkspaceContext } from "../../../core/context";
import { createTestCore } from "../../../core/test-core";
import { LegacyAnnouncementBannerPage } from "./LegacyAnnouncementBannerPage";

const colors = { backgroundColor: "#1C58D9", textColor: "#FFFFFF" };

test.each([
  ["an empty banner that is off", { enabled: false, title: "", text: "", ...colors }, true],
  ["an empty banner that everybody would see", { enabled: true, title: " ", text: "", ...colors }, false],
  ["a complete one", { enabled: true, title: "점검", text: "22시부터", ...colors }, true],
  [
    "one that nobody can read",
    { enabled: false, title: "", text: "", ...colors, textColor: "#1C58D8" },
    false,
  ],
])("%s can be saved or not", (_, fields, maySave) => {
  const banner = { ...fields, allowDismissal: true, revision: 1, updatedAt: null, attachments: [] };
  const markup = renderToStaticMarkup(
    <WorkspaceContext value={createTestCore()}>
      <LegacyAnnouncementBannerPage banner={banner} onSaved={() => {}} />
    </WorkspaceContext>,
  );
  // Without a match `submit` is empty and holds no "disabled", so the cases that may be saved
  // would pass with no button at all. The next line rules that out.
  const [submit = ""] = /<button type="submit"[^>]*>/.exec(markup) ?? [];
  expect(submit).not.toBe("");
  expect(submit.includes("disabled")).toBe(!maySave);
});

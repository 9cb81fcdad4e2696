/*
 * Checks that formats pressed while the acting code is still loading come out as if it had been
 * there at once. Each row plays its steps against an open promise, then resolves it with the real
 * module and compares text and caret.
 */
import { expect, it, vi } from "vitest";
import { loadActing } from "../load-acting";
import { submitComposer } from "../submission";
import { createTestComposer, later } from "../test-composer";
import { applyFormattingAction } from "./format-selection";
import type { FormattingAction } from "./formatting";

vi.mock("../load-acting");
vi.mock("../../../core/sending/send-message");

type Step = FormattingAction | { types: string } | "sends";

// A bar marks the caret.
it.each<[before: string, steps: Step[], after: string]>([
  ["see ", ["bold", { types: "this" }], "see **this|**"],
  ["", ["bold", { types: "a" }, "bold", { types: " b" }], "**a** b|"],
  ["", ["link", { types: "wiki" }], "[wiki|](https://)"],
  ["", ["unordered-list", { types: "milk" }], "- milk|"],
  ["", ["bold", { types: "a" }, "sends", { types: "b" }], "b|"],
])("formats what is written in %j before the code has come: %j", async (before, steps, after) => {
  // Stays open through all the steps, so that presses pile up in composer.formatPresses. The first
  // call to wake takes what is there with splice and replays it in one go; those after it find an
  // empty list.
  const code = later<Awaited<ReturnType<typeof loadActing>>>();
  vi.mocked(loadActing).mockReturnValue(code.promise);
  const { composer, box, type } = createTestComposer();
  type(before);
  const formats: Promise<void>[] = [];
  for (const step of steps) {
    if (step === "sends") await submitComposer(composer);
    else if (typeof step === "string") formats.push(applyFormattingAction(composer, step));
    else type(box.text + step.types);
  }
  code.resolve(await import("../acting"));
  await Promise.all(formats);
  const { text, selectionStart } = box;
  expect(`${text.slice(0, selectionStart)}|${text.slice(selectionStart)}`).toBe(after);
});

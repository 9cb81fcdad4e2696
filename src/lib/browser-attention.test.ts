/*
 * Runs both functions in a chain over edge counts: notifications win over messages, 1000 shows as
 * 999+, and NaN or -2 counts as nothing.
 */
import { expect, it } from "vitest";
import { computeBrowserAttention, formatAttentionTitle } from "./browser-attention";

it.each([
  [0, 0, "Pellora"],
  [0, 3, "• Pellora"],
  [999, 3, "(999) Pellora"],
  [1000, 0, "(999+) Pellora"],
  [Number.NaN, -2, "Pellora"],
])("shows %d notifications and %d unread messages in the title", (notifications, messages, title) => {
  expect(formatAttentionTitle("Pellora", computeBrowserAttention(notifications, messages))).toBe(title);
});

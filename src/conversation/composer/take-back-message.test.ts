/*
 * Takes unsent messages back into a composer and checks the order of the texts, and where the
 * words stay when they are too many for one message.
 */
import { expect, it } from "vitest";
import type { PendingMessage } from "../../core/sending/pending-messages";
import { createContent } from "./content";
import { putBack } from "./put-back";
import { takeBackMessage } from "./take-back-message";
import { createTestComposer } from "./test-composer";

/**
 * The index serves as createdAt, so the array stands in the order of writing.
 */
const unsent = ["first", "second", "third"].map(
  (text, createdAt): PendingMessage => ({
    id: text,
    conversationId: "general",
    text,
    files: [],
    priority: "standard",
    completedUploads: 0,
    createdAt,
    status: "failed",
  }),
);

it.each(["first second third", "third second first", "first third second"])(
  "messages taken back one by one (%s) stand as they were written",
  (order) => {
    const { core, box, type } = createTestComposer();
    type("written since");
    // A composition is open, which takeBackMessage has to settle before it reads what stands in
    // the field.
    box.isComposing = true;
    core.patch("sending", { pending: unsent });
    for (const id of order.split(" ")) {
      const message = core.state.sending.pending.find((one) => one.id === id);
      if (message) takeBackMessage(core, message);
    }
    expect(box.text).toBe("first\n\nsecond\n\nthird\n\nwritten since");
    expect(core.state.sending.pending).toEqual([]);
  },
);

it("keeps all words where they are too many for one message: on their card, or else in the composer", () => {
  const { core, composer, box, type } = createTestComposer();
  const long = "x".repeat(10_000);
  type("y".repeat(10_000));
  const pending = unsent.slice(0, 1).map((message) => ({ ...message, text: long }));
  core.patch("sending", { pending });
  for (const message of pending) takeBackMessage(core, message);
  // Together the texts are too long for one message, so the card stays and the field is untouched.
  expect([core.state.sending.pending, box.text.length]).toEqual([pending, 10_000]);
  putBack(core, composer.place, createContent({ text: long }));
  // putBack joins them regardless: 10,000 and 10,000 with two line breaks between make 20,002, and
  // the error names the limit.
  expect([box.text.length, composer.state.error]).toEqual([20_002, expect.stringContaining("16,000")]);
});

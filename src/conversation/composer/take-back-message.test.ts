import { expect, it } from "vitest";
import type { PendingMessage } from "../../core/sending/pending-messages";
import { takeBackMessage } from "./take-back-message";
import { createTestComposer } from "./test-composer";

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
    core.patch("sending", { pending: unsent });
    for (const id of order.split(" ")) {
      const message = core.state.sending.pending.find((one) => one.id === id);
      if (message) takeBackMessage(core, message);
    }
    expect(box.text).toBe("first\n\nsecond\n\nthird\n\nwritten since");
    expect(core.state.sending.pending).toEqual([]);
  },
);

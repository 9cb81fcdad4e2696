import { expect, it } from "vitest";
import { addComposerFiles } from "./attachments";
import { cancelEdit, followEditedMessage, keepUnfinishedEdit } from "./editing";
import { submitComposer } from "./submission";
import { aMessage, createTestComposer } from "./test-composer";

it("puts what was being written aside, also through a second edit", () => {
  const { composer, box, type } = createTestComposer();
  type("half a");
  addComposerFiles(composer, [new File(["x"], "a.txt")]);
  composer.change({ priority: "important" });
  const { content } = composer.state;
  followEditedMessage(composer, aMessage({ id: "first", priority: "urgent" }));
  expect(composer.state.content).toMatchObject({ text: "written before", files: [], priority: "urgent" });
  followEditedMessage(composer, aMessage({ id: "second", text: "another" }));
  expect(box.text).toBe("another");
  followEditedMessage(composer, undefined);
  expect(composer.state.content).toBe(content);
  expect(box.text).toBe("half a");
});

it("brings an edit back that was broken off, in any composer, until it is saved or cancelled", async () => {
  const message = aMessage({ id: "broken off" });
  const conversation = createTestComposer();
  const thread = createTestComposer();
  followEditedMessage(conversation.composer, message);
  conversation.type("changed");
  followEditedMessage(conversation.composer, undefined);

  followEditedMessage(thread.composer, message);
  expect(thread.box.text).toBe("changed");
  thread.type("changed more");
  keepUnfinishedEdit(thread.composer);

  followEditedMessage(conversation.composer, message);
  expect(conversation.box.text).toBe("changed more");
  cancelEdit(conversation.composer);
  followEditedMessage(conversation.composer, undefined);

  followEditedMessage(conversation.composer, message);
  expect(conversation.box.text).toBe("written before");
  conversation.type("saved");
  await submitComposer(conversation.composer);
  followEditedMessage(conversation.composer, undefined);
  followEditedMessage(conversation.composer, { ...message, text: "saved" });
  expect(conversation.box.text).toBe("saved");
});

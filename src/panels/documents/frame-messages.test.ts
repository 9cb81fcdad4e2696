/*
 * Checks that readFrameMessage accepts an object or its JSON text, and answers undefined for other
 * ids, bare strings and null.
 */
import { expect, test } from "vitest";
import { readFrameMessage } from "./frame-messages";

test.each([
  [{ MessageId: "UI_Close", Values: {} }, "UI_Close"],
  ['{"MessageId":"UI_Share"}', "UI_Share"],
  ['{"MessageId":"Doc_ModifiedStatus"}', undefined],
  ["UI_Close", undefined],
  ['"UI_Close"', undefined],
  [null, undefined],
])("the editor's message %j asks for %s", (data, wanted) => {
  expect(readFrameMessage(data)).toBe(wanted);
});

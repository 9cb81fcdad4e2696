/*
 * Lists stored texts with the marker each must give: a malformed message id or a sequence that is
 * not a positive safe integer voids the whole marker, a malformed root id only itself.
 */
import { expect, test } from "vitest";
import { parseUnreadMarker } from "./unread-marker";

// 9007199254740992 is 2^53, one above the largest safe integer.
test.each([
  ['{"messageId":"m_1-a","sequence":7}', { messageId: "m_1-a", sequence: 7 }],
  [
    '{"messageId":"m1","sequence":7,"rootMessageId":"r1"}',
    { messageId: "m1", sequence: 7, rootMessageId: "r1" },
  ],
  ['{"messageId":"m1","sequence":7,"rootMessageId":"no id"}', { messageId: "m1", sequence: 7 }],
  ['{"messageId":"m 1","sequence":7}', undefined],
  ['{"messageId":"m1","sequence":0}', undefined],
  ['{"messageId":"m1","sequence":1.5}', undefined],
  ['{"messageId":"m1","sequence":9007199254740992}', undefined],
  ["null", undefined],
  ["{", undefined],
  [undefined, undefined],
])("the stored marker %s", (text, marker) => {
  expect(parseUnreadMarker(text)).toEqual(marker);
});

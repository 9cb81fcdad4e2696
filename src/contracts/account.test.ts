/*
 * Runs request bodies through several contract schemas and compares either the parsed data or the
 * first error message with the expected outcome. One table serves all the schemas, so a new case
 * is just another row.
 */
import { expect, test } from "vitest";
import { AvatarUpload, defaultPreferences, Preferences, ProfileUpdate } from "./account";
import { MessagePolicyUpdate } from "./console/policies";
import { PresenceQuery } from "./presence";

/**
 * Matches any message, for rows where the refusal matters and its wording does not. It cannot
 * match a success by accident, because the parsed data in these rows would be an object.
 */
const refused = expect.any(String);
/**
 * Shared by the three sizes of the avatar row, so the overlong data of the small one is the only
 * difference between them.
 */
const image = { contentType: "image/png", dataBase64: "AAAA" };

// The presence rows show the clean-up of a list: " b, a,,b " is split at commas, trimmed, freed of
// empty parts and of the second b, and keeps its first order, b then a. A list of commas and
// spaces leaves no ids and 101 ids are one too many, so both get the same message. In the profile
// rows null is a value that is kept, whereas avatarUrl does not count as a profile field.
test.each([
  { record: Preferences, body: defaultPreferences, outcome: defaultPreferences },
  { record: Preferences, body: { ...defaultPreferences, joinLeaveMessages: undefined }, outcome: refused },
  { record: ProfileUpdate, body: { joinLeaveMessages: null }, outcome: { joinLeaveMessages: null } },
  { record: ProfileUpdate, body: { avatarUrl: "/x" }, outcome: "At least one profile field is required" },
  {
    record: MessagePolicyUpdate,
    body: { deleteTimeLimitSeconds: -1, editTimeLimitSeconds: 604_800 },
    outcome: { deleteTimeLimitSeconds: -1, editTimeLimitSeconds: 604_800 },
  },
  {
    record: MessagePolicyUpdate,
    body: { deleteTimeLimitSeconds: -2, editTimeLimitSeconds: 0 },
    outcome: refused,
  },
  { record: PresenceQuery, body: { userIds: " b, a,,b " }, outcome: { userIds: ["b", "a"] } },
  { record: PresenceQuery, body: { userIds: ", ," }, outcome: "Between 1 and 100 user ids are required" },
  {
    record: PresenceQuery,
    body: { userIds: Array.from({ length: 101 }, (_, index) => index).join() },
    outcome: "Between 1 and 100 user ids are required",
  },
  {
    record: AvatarUpload,
    body: { original: image, medium: image, small: { ...image, dataBase64: "A".repeat(100_001) } },
    outcome: refused,
  },
])("$body → $outcome", ({ record, body, outcome }) => {
  const { data, error } = record.safeParse(body);
  // A successful parse has no error, so the optional chain gives undefined and the data is
  // compared; a refused one yields the message of its first issue.
  expect(error?.issues[0]?.message ?? data).toEqual(outcome);
});

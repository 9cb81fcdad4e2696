/*
 * Parses request bodies for conversations, channels and the sidebar and compares either the first
 * error message or the parsed data with the expected outcome. One column thus covers refusals and
 * normalised results.
 */
import { expect, test } from "vitest";
import {
  CreateDirectConversationRequest,
  CreateTeamChannelRequest,
  UpdateChannelRequest,
  UpdateChannelSettingsRequest,
} from "./conversations";
import { UpdateSidebarDirectMessageOrderRequest } from "./sidebar";

/**
 * Stands for a refusal whose wording does not matter. It cannot match an accepted body, because
 * parsed data is an object and not a string.
 */
const refused = expect.any(String);

// Eight participants are one too many, since the creator is not in the list. The blank purpose is
// accepted and stored as "", and a setting of false counts as given while undefined does not.
test.each([
  {
    record: CreateDirectConversationRequest,
    body: { participantUserIds: ["a", "a"] },
    outcome: "Direct message participants must be unique",
  },
  {
    record: CreateDirectConversationRequest,
    body: { participantUserIds: ["a", "b", "c", "d", "e", "f", "g", "h"] },
    outcome: refused,
  },
  {
    record: UpdateSidebarDirectMessageOrderRequest,
    body: { conversationIds: ["a", "a"] },
    outcome: "Direct conversation IDs must be unique",
  },
  {
    record: CreateTeamChannelRequest,
    body: { name: "Dev", displayName: "Dev", visibility: "public" },
    outcome: refused,
  },
  { record: UpdateChannelRequest, body: { name: "_dev" }, outcome: refused },
  { record: UpdateChannelRequest, body: { purpose: " " }, outcome: { purpose: "" } },
  { record: UpdateChannelRequest, body: { other: 1 }, outcome: "At least one channel field is required" },
  { record: UpdateChannelSettingsRequest, body: { muted: false }, outcome: { muted: false } },
  {
    record: UpdateChannelSettingsRequest,
    body: { muted: undefined },
    outcome: "At least one channel setting is required",
  },
])("$body → $outcome", ({ record, body, outcome }) => {
  const { data, error } = record.safeParse(body);
  // Only the first issue is compared; without an error the expression falls through to the parsed
  // data.
  expect(error?.issues[0]?.message ?? data).toEqual(outcome);
});

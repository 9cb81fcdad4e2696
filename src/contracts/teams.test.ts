/*
 * Runs request and list records against sample bodies in a single table. `outcome` is either the
 * parsed data, which shows trimming, lower case and defaults, or the message of the refusal.
 */
import { expect, test } from "vitest";
import {
  CreateTeamInvitationBatchRequest,
  CreateTeamInvitationRequest,
  CreateTeamRequest,
  TeamList,
  TeamOrderRequest,
} from "./teams";

/**
 * Stands for a refusal whose wording does not matter; parsed data is an object here and cannot
 * match it.
 */
const refused = expect.any(String);

test.each([
  { record: TeamList, body: { teams: [] }, outcome: refused },
  { record: TeamOrderRequest, body: { teamIds: ["b", "a"] }, outcome: { teamIds: ["b", "a"] } },
  { record: TeamOrderRequest, body: { teamIds: ["a", " a"] }, outcome: "Team IDs must be unique" },
  {
    record: CreateTeamRequest,
    body: { name: " Ops ", slug: " Ops-1 " },
    outcome: { name: "Ops", slug: "ops-1" },
  },
  { record: CreateTeamRequest, body: { name: "Ops", slug: "ops-" }, outcome: refused },
  { record: CreateTeamRequest, body: { name: "Ops", slug: "o" }, outcome: refused },
  {
    record: CreateTeamInvitationRequest,
    body: { inviteeUserId: "a" },
    outcome: { inviteeUserId: "a", role: "member" },
  },
  {
    record: CreateTeamInvitationRequest,
    body: { inviteeUserId: "a", role: "system_admin" },
    outcome: refused,
  },
  {
    record: CreateTeamInvitationBatchRequest,
    body: { inviteeUserIds: ["a", "a"] },
    outcome: "Duplicate invitees are not allowed",
  },
])("$body → $outcome", ({ record, body, outcome }) => {
  const { data, error } = record.safeParse(body);
  // The first objection wins over the data, so one comparison serves accepted and refused bodies
  // alike.
  expect(error?.issues[0]?.message ?? data).toEqual(outcome);
});

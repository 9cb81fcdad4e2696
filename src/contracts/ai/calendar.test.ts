/*
 * Table tests for requests around the calendar: connector domains, meeting preparation, the period
 * of an event query, and memory candidates. Each row spreads a valid base object and breaks one
 * field, and the text from `verdict` is searched for the expected part.
 */
import { expect, test } from "vitest";
import type * as z from "zod/mini";
import { CalendarConnectorUpdate } from "../console/connectors";
import { verdict } from "../verdict";
import { CalendarEventQuery } from "./calendar";
import { MeetingPrepRequest } from "./meeting-prep";
import { MemoryCandidate } from "./memories";

const connector = { enabled: true, clientId: "id" };
const meeting = { provider: "google", eventId: "e" };
const memory = {
  id: "6f2d0c1e-7a1b-4f0e-9a53-0d6f1f6a7b21",
  kind: "tool",
  title: "Editor",
  content: "Uses it daily",
  selected: true,
  allowedFeatures: ["assistant.ask"],
};

// The repeats differ in form, "Example.com" and "example.com" or "c" and " c", so these rows also
// need the values normalised before they are compared.
test.each<[string, z.ZodMiniType, unknown, string]>([
  [
    "one domain in two letter cases",
    CalendarConnectorUpdate,
    { ...connector, allowedDomains: ["Example.com", "example.com"] },
    "allowedDomains: Calendar connector domains must be unique",
  ],
  [
    "a domain that ends in a digit",
    CalendarConnectorUpdate,
    { ...connector, allowedDomains: ["example.c0m"] },
    "allowedDomains.0: ",
  ],
  ["a meeting without a channel", MeetingPrepRequest, { ...meeting, channelIds: [] }, "channelIds: "],
  [
    "a meeting with a channel twice",
    MeetingPrepRequest,
    { ...meeting, channelIds: ["c", " c"] },
    "channelIds: Meeting preparation channels must be unique",
  ],
  [
    "a calendar range of 32 days",
    CalendarEventQuery,
    { from: "2026-01-01T00:00Z", to: "2026-02-02T00:00Z" },
    "to: Calendar range must be positive and at most 31 days",
  ],
  ["a memory", MemoryCandidate, memory, "accepted"],
  ["a memory with an unknown key", MemoryCandidate, { ...memory, note: "" }, "note"],
  ["a memory for no feature", MemoryCandidate, { ...memory, allowedFeatures: [] }, "allowedFeatures: "],
])("%s", (_name, record, body, expected) => {
  // A partial match, so a row ending in a colon and a space, such as "allowedDomains.0: ", fixes
  // the field and leaves the wording of the message open.
  expect(verdict(record, body)).toContain(expected);
});

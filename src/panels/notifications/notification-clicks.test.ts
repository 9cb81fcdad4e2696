/*
 * Runs readNotificationClick over a table of messages with one fixed origin. Addresses of this
 * site come back as path, query and fragment together with the team, and whatever does not fit
 * gives undefined.
 */
import { expect, test } from "vitest";
import { readNotificationClick } from "./notification-clicks";

const origin = "https://pellora.example";
const message = {
  type: "pellora:notification-open",
  target: "/dm/d1?message=m1#end",
  organizationId: "team",
};
/**
 * Has no type, as the result never carries one. It also serves as an input, since the type is
 * optional.
 */
const click = { target: "/dm/d1?message=m1#end", organizationId: "team" };

test.each([
  ["a path with its query and fragment", message, click],
  ["an address of this site", { ...message, target: origin + message.target }, click],
  ["a path alone, as the desktop shell tells it", click, click],
  ["an address of another site", { ...message, target: "https://elsewhere.example/dm/d1" }, undefined],
  ["no address at all", { ...message, target: "https://" }, undefined],
  ["another message", { ...message, type: "pellora:other" }, undefined],
  ["a message without a team", { ...message, organizationId: undefined }, undefined],
  ["no message", null, undefined],
])("a click on a notification with %s", (_, data, expected) => {
  expect(readNotificationClick(data, origin)).toEqual(expected);
});

/*
 * Checks the shortened server names and the hosts shown in the switcher, including inputs that are
 * blank or no address.
 */
import { expect, it } from "vitest";
import { displayHost, serverInitials } from "./server-names";

// A third word is ignored, and an emoji stays whole because names are split by code points.
it.each([
  ["   ", "PE"],
  ["haeon research labs", "HR"],
  ["pellora", "PE"],
  [" 해온 본사 ", "해본"],
  ["😀", "😀"],
])("shortens the server name %j to %s", (name, initials) => {
  expect(serverInitials(name)).toBe(initials);
});

it("shows a server's host, or what stands in its place", () => {
  // The port stays and the path goes.
  expect(displayHost("https://chat.example:8443/path")).toBe("chat.example:8443");
  expect(displayHost("not an address")).toBe("not an address");
});

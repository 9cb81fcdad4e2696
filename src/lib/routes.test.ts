/*
 * Checks that addresses and routes match in both directions, and which console sections each role
 * may open. The table covers odd and unknown paths, while the round trip runs every settings and
 * console section through its builder and back, so a section added to the lists is tested without
 * a new case.
 */
import { describe, expect, it } from "vitest";
import { keysOf } from "./keys-of";
import {
  buildChannelPath,
  buildChannelSettingsPath,
  buildConsoleSectionPath,
  buildDirectMessagePath,
  buildSettingsPath,
  canAccessConsoleSection,
  consoleSections,
  parseRoute,
  settingsSections,
} from "./routes";

const home = { kind: "home" };

describe("parseRoute", () => {
  // Some cases mark the edges: empty segments are dropped, `%2F` does not split an id, and a
  // broken escape stays as written. `new` is an ordinary id once `settings` follows it.
  // `/settings/profile` leads home because the profile has an address of its own.
  it.each([
    ["/", home],
    ["//channels//abc/", { kind: "channel", channelId: "abc" }],
    ["/channels/a%2Fb", { kind: "channel", channelId: "a/b" }],
    ["/channels/%E0%A4", { kind: "channel", channelId: "%E0%A4" }],
    ["/channels/new", { kind: "channel-create" }],
    ["/channels/new/settings", { kind: "channel-management", channelId: "new" }],
    ["/channels/manage", { kind: "channel-management", channelId: null }],
    ["/channels/abc/settings/more", home],
    ["/channels/abc/other", home],
    ["/dm/new", { kind: "direct-message-create" }],
    ["/dm/abc", { kind: "direct-message", conversationId: "abc" }],
    ["/dm/abc/settings", home],
    ["/profile", { kind: "my-page", section: "profile" }],
    ["/settings/profile", home],
    ["/settings/mail", { kind: "my-page", section: "mail" }],
    ["/settings", home],
    ["/saved", { kind: "saved-messages" }],
    ["/drafts/", { kind: "drafts" }],
    ["/admin_console/", { kind: "system-console", section: "overview" }],
    ["/admin_console/site_config/users_and_teams", { kind: "system-console", section: "team-and-users" }],
    ["/admin_console/reporting", home],
    ["/register", home],
    ["/constructor", home],
  ])("%s", (path, route) => {
    expect(parseRoute(path)).toEqual(route);
  });

  it("reads back every path that is built", () => {
    // Holds the characters that would split the path, end it or break its decoding if a builder
    // left them unencoded.
    const id = "ä/?#% 1";
    expect(parseRoute(buildChannelPath(id))).toEqual({ kind: "channel", channelId: id });
    expect(parseRoute(buildDirectMessagePath(id))).toEqual({ kind: "direct-message", conversationId: id });
    expect(parseRoute(buildChannelSettingsPath(id))).toEqual({ kind: "channel-management", channelId: id });
    // `profile` is not among `settingsSections`, so it has to be added here.
    for (const section of ["profile", ...settingsSections] as const) {
      expect(parseRoute(buildSettingsPath(section))).toEqual({ kind: "my-page", section });
    }
    for (const section of keysOf(consoleSections)) {
      expect(parseRoute(buildConsoleSectionPath(section))).toEqual({ kind: "system-console", section });
    }
  });
});

it("opens the console's sections by role", () => {
  // Gives the sections that a role may open, in the order of `keysOf`, which the comparison below
  // relies on.
  const open = (role: "member" | "workspace_admin" | "system_admin", managesUserGroups?: boolean) =>
    keysOf(consoleSections).filter((section) => canAccessConsoleSection(role, section, managesUserGroups));
  // All sections there are; the number has to grow with `consoleSections`.
  expect(open("system_admin")).toHaveLength(33);
  expect(open("member")).toEqual([]);
  // Managing a group opens this one section and lifts no other bar.
  expect(open("member", true)).toEqual(["groups"]);
  // Exactly the sections whose entry asks for `workspace_admin`.
  expect(open("workspace_admin")).toEqual([
    "file-sharing-downloads",
    "posts",
    "integrations",
    "bots",
    "incoming-webhooks",
    "outgoing-webhooks",
    "slash-commands",
  ]);
});

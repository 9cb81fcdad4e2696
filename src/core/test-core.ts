/*
 * Builds whole records with sensible defaults and a Core that runs against stubbed browser
 * globals, so operations can be tested without rendering. The ids agree with each other: the
 * person is "user" in the team "team", the default channel is "general", and messages and polls
 * land there unless told otherwise. createTestCore stubs the page first, then joins a bootstrap
 * with callbacks that do nothing and hands both to Core. The stubs are global, so a second call
 * replaces the address and both storages that the first workspace was using.
 */
import { vi } from "vitest";
import { defaultPreferences, type Me, type Preferences } from "../contracts/account";
import type { LocalAiSettings } from "../contracts/ai/settings";
import type { Attachment } from "../contracts/attachments";
import type { Bootstrap } from "../contracts/bootstrap";
import type { Channel, DirectConversation } from "../contracts/conversations";
import type { Message } from "../contracts/messages";
import type { Poll } from "../contracts/polls";
import { defaultBranding, emptyAnnouncementBoard } from "../lib/site";
import { Core } from "./core";
import type { Feature } from "./feature";
import { applyMe } from "./team/load";

// A workspace without a screen, for tests of its operations.

export function aChannel(id: string, change: Partial<Channel> = {}): Channel {
  // The change is spread last and only one level deep, so a given field replaces the default
  // whole. The id serves as both names too: aChannel("general") is also called "general", unless
  // the change names it otherwise.
  return {
    id,
    organizationId: "team",
    name: id,
    displayName: id,
    visibility: "public",
    purpose: "",
    header: "",
    favorite: false,
    muted: false,
    notificationLevel: "all",
    lastSequence: 0,
    unreadCount: 0,
    lastActivityAt: null,
    archivedAt: null,
    ...change,
  };
}

export function aDirectMessage(id: string, change: Partial<DirectConversation> = {}): DirectConversation {
  // The only participant is the person themselves, with the id that aBootstrap gives its user. A
  // test about the other side must pass the complete participants list, since the change replaces
  // the array and does not add to it.
  return {
    id,
    organizationId: "team",
    title: null,
    displayName: id,
    favorite: false,
    participants: [{ id: "user", displayName: "김서연", status: "active" }],
    lastSequence: 0,
    unreadCount: 0,
    lastActivityAt: null,
    ...change,
  };
}

/** What the site has switched on of the assistant: everything but the single features. */
export function anAssistant(change: Partial<LocalAiSettings> = {}): LocalAiSettings {
  // An empty features list stays empty even though the general switches are on, so a test of a
  // single feature has to list it in the change.
  return {
    enabled: true,
    channelSummariesEnabled: true,
    documentRagEnabled: true,
    provider: "openai",
    modelId: "model",
    maxContextMessages: 1000,
    maxContextBytes: 1_048_576,
    features: [],
    ...change,
  };
}

/** A message of the channel "general"; its sequence gives it an id and a time. */
export function aMessage(sequence: number, change: Partial<Message> = {}): Message {
  // Date.UTC counts months from 0, so the base is 1:00 on 2 March 2026 and each sequence adds a
  // minute: aMessage(3) is "m3" at 01:03. Order by time and order by sequence therefore agree. The
  // clientMessageId is the same for every message, so a test that tells messages apart by it must
  // set its own.
  return {
    id: `m${sequence}`,
    organizationId: "team",
    channelId: "general",
    author: { id: "colleague", displayName: "이준호", kind: "human" },
    clientMessageId: "1b4e28ba-2fa1-41d2-883f-0016d3cca427",
    text: `message ${sequence}`,
    priority: "standard",
    attachments: [],
    mentions: [],
    groupMentions: [],
    sequence,
    createdAt: new Date(Date.UTC(2026, 2, 2, 1) + sequence * 60_000).toISOString(),
    editedAt: null,
    ...change,
  };
}

/** A file that has been found clean. */
export function anAttachment(id: string, change: Partial<Attachment> = {}): Attachment {
  // File name and address are derived from the id argument: anAttachment("a") is "a.pdf" at
  // /api/v1/attachments/a. An id given through the change would leave both as they were.
  return {
    id,
    fileName: `${id}.pdf`,
    contentType: "application/pdf",
    sizeBytes: 1,
    url: `/api/v1/attachments/${id}`,
    securityScanStatus: "clean",
    ...change,
  };
}

/** A poll of the channel "general". */
export function aPoll(id: string, change: Partial<Poll> = {}): Poll {
  // The messageId is made from the poll's id and matches none of the "m1" ids of aMessage, so a
  // test that joins the two must set it. The totals are plain zeros and are not counted from the
  // options.
  return {
    id,
    conversationId: "general",
    messageId: `message of ${id}`,
    question: "?",
    kind: "single",
    maxSelections: 1,
    anonymous: false,
    allowVoteChange: true,
    resultsVisibility: "always",
    options: [],
    totalVoters: 0,
    totalVotes: 0,
    resultsVisible: true,
    canVote: true,
    canClose: false,
    closedAt: null,
    closesAt: null,
    createdAt: "2026-03-02T01:00:00Z",
    creator: { id: "colleague", displayName: "이준호" },
    ...change,
  };
}

const updatedAt = null;

/**
 * A section in the change, such as teamUserSettings, replaces the default section entirely;
 * nothing is merged inside it.
 */
function aBootstrap(change: Partial<Bootstrap>): Bootstrap {
  return {
    user: {
      id: "user",
      organizationId: "team",
      displayName: "김서연",
      email: "seoyeon@pellora.example",
      status: "active",
    },
    organization: { id: "team", name: "Team", slug: "team" },
    channels: [aChannel("general")],
    sidebarCategories: [],
    uncategorizedChannelIds: [],
    directMessages: [],
    userGroupIds: [],
    managedUserGroupIds: [],
    filePolicy: {
      maxFileSizeMb: 100,
      maxFilesPerMessage: 20,
      allowedExtensions: ["*"],
      canManage: false,
      adminRole: "member",
      updatedAt,
    },
    messagePolicy: { deleteTimeLimitSeconds: -1, editTimeLimitSeconds: -1, canManage: false, updatedAt },
    integrationSettings: {
      enableIncomingWebhooks: true,
      enableOutgoingWebhooks: true,
      enableSlashCommands: true,
      enableBotAccounts: true,
      enableBotTokens: true,
      enableWebhookDisplayNameOverride: true,
      allowedInternalConnections: [],
      canManage: false,
      updatedAt,
    },
    teamUserSettings: {
      maxTeamMembers: 100,
      maxChannelsPerTeam: 100,
      joinLeaveMessagesDefault: false,
      directMessageAccess: "any_user",
      userNameDisplay: "full_name",
      allowArchivedChannelView: true,
      showEmailAddresses: true,
      showFullNames: true,
      customStatusesEnabled: true,
      lastActiveTimeEnabled: true,
      channelReadReceiptsEnabled: true,
      userStatisticsUpdateTime: "00:00",
      updatedAt,
    },
    ...change,
  };
}

function aStorage(): Storage {
  const entries = new Map<string, string>();
  return {
    // A getter, because a plain property would keep the size of the moment the object was made,
    // which is 0.
    get length() {
      return entries.size;
    },
    clear: () => entries.clear(),
    // A missing key has to read as null, as in a browser, while a Map answers undefined.
    getItem: (key) => entries.get(key) ?? null,
    // A Map keeps the order of insertion, so an index names the same key until entries are
    // removed; past the end it gives null.
    key: (index) => [...entries.keys()][index] ?? null,
    removeItem: (key) => entries.delete(key),
    setItem: (key, value) => entries.set(key, value),
  };
}

/** Stands in for the parts of the browser that operations touch; `vi.unstubAllGlobals` takes it away. */
function stubPage(path: string): void {
  const address = new URL(path, "https://pellora.example");
  const goTo = (_state: unknown, _title: string, target: string) => {
    // The target is resolved against the current address and written into the same URL object that
    // is stubbed as location. From /channels/general, "?a=1" leads to /channels/general?a=1, and
    // "/x" leads to /x. Pushing and replacing do the same, and no earlier entry is kept to go back
    // to.
    address.href = new URL(target, address).href;
  };
  vi.stubGlobal("location", address);
  vi.stubGlobal("history", { state: null, pushState: goTo, replaceState: goTo });
  vi.stubGlobal("navigator", { language: "ko-KR", onLine: true });
  vi.stubGlobal("localStorage", aStorage());
  vi.stubGlobal("sessionStorage", aStorage());
  // Listeners are dropped, so an event that a test dispatches on the window reaches nobody;
  // dispatchEvent still answers true, as for an event that was not cancelled.
  vi.stubGlobal("addEventListener", () => {});
  vi.stubGlobal("removeEventListener", () => {});
  vi.stubGlobal("dispatchEvent", () => true);
  vi.stubGlobal("matchMedia", () => ({ matches: false }));
  vi.stubGlobal("visualViewport", { height: 900, scale: 1 });
  // An empty class lets instanceof checks run where there is no DOM.
  vi.stubGlobal("HTMLElement", class {});
  vi.stubGlobal("document", {
    querySelector: () => null,
    getElementById: () => null,
    visibilityState: "visible",
    // Together with visibilityState this makes the page count as open and looked at.
    hasFocus: () => true,
    querySelectorAll: () => [],
    body: { matches: () => false, querySelector: () => null, querySelectorAll: () => [] },
    addEventListener: () => {},
    removeEventListener: () => {},
  });
}

/** The person's record; what they have not chosen is as for everybody. */
export function aMe(core: Core, preferences: Partial<Preferences> = {}): Me {
  // The user comes from the core's own state, so the record fits whatever bootstrap the test began
  // with.
  return {
    user: core.state.team.bootstrap.user,
    profile: {
      avatarUrl: null,
      title: "",
      phone: "",
      statusText: "",
      statusEmoji: "",
      statusExpiresAt: null,
      availability: "active",
    },
    preferences: { ...defaultPreferences, ...preferences },
  };
}

/** Tells the workspace what the person has chosen. */
export function setPreferences(core: Core, preferences: Partial<Preferences>): void {
  // The record starts from the defaults on each call, so choices passed in an earlier call are not
  // carried over.
  applyMe(core, aMe(core, preferences));
}

/** A workspace that has just been mounted at a path, in a browser of its own. */
export function createTestCore(
  bootstrap: Partial<Bootstrap> = {},
  path = "/channels/general",
  features: readonly Feature[] = [],
): Core {
  // The globals must stand before the constructor runs, so that whatever it reads of the page
  // comes from the stubs and from the given path.
  stubPage(path);
  const props = {
    bootstrap: aBootstrap(bootstrap),
    branding: defaultBranding,
    announcementBoard: emptyAnnouncementBoard,
    onBrowserAttentionChange: () => {},
    onBrandingSaved: () => {},
    onAnnouncementBoardSaved: () => {},
    onTeamSwitched: () => {},
    onTeamLost: () => {},
    onLogout: () => {},
  };
  return new Core(props, features);
}

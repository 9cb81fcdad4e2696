/*
 * Checks which request the API functions send: method, address with its query, and body. A stub
 * takes the place of `fetch` and records the calls, so no server is needed and the answers do not
 * matter. A table holds one row per case, mostly those in which a default, an empty value or an
 * escaped character shapes the address. A separate test covers the address of a team logo, which
 * is built without a request.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { getAiAssistantHistory } from "../ai/assistant";
import { authorizeAiCalendar } from "../ai/calendar";
import { createAiConnectorRoot, listAiConnectorFolders } from "../ai/connectors";
import { getAiToday } from "../ai/today";
import { getAdminLocalAiUsage } from "./ai";
import { deleteAdminAnnouncement, listAdminAnnouncements } from "./announcements";
import { listBots } from "./bots";
import { listAdminChannels } from "./channels";
import { listAdminAiConnectorAccounts } from "./connectors";
import { retryAdminDocumentRagFailures } from "./document-index";
import { listAdminGroups } from "./groups";
import { getAdminSystemMetricsHistory } from "./metrics";
import { listAdminDataRetentionJobs, runAdminDataRetention } from "./retention";
import { buildAdminTeamLogoUrl } from "./teams";
import { listAdminUsers } from "./users";
import { lookupAdminWatermarkImage } from "./watermark";

// Only browsers can tell how far an upload has come.
vi.mock("../upload", () => ({
  // Looks up `fetch` only when called, so an upload also ends in the stub that is set up before
  // each test.
  upload: (path: string, options: RequestInit) => fetch(path, options),
}));

/**
 * Typed with a string path and options, which lets the assertions read both without narrowing.
 */
const fetchStub = vi.fn<(path: string, options: RequestInit) => Promise<Response>>();

beforeEach(() => {
  // The reset also clears the recorded calls, so `lastCall` cannot stem from an earlier row. The
  // answer is made anew for each call because the body of a `Response` can be read only once.
  fetchStub.mockReset().mockImplementation(async () => Response.json(null));
  vi.stubGlobal("fetch", fetchStub);
  // Where only the request matters, the stub's answer fits no record.
  vi.stubGlobal("reportError", () => {});
});

afterEach(() => {
  // Gives back the real `fetch` and `reportError`.
  vi.unstubAllGlobals();
});

const at = "2026-03-01T09:00:00Z";
/**
 * The slash in the id shows that it gets escaped: as `t%2F1` it stays one segment of the path.
 */
const organization = { id: "t/1", name: "Team", slug: "team" };
const team = {
  organization,
  memberCount: 1,
  activeMemberCount: 1,
  channelCount: 1,
  archivedChannelCount: 0,
  logoUpdatedAt: at,
  createdAt: at,
};
/**
 * Only `id` and `revision` reach the request, the latter as `expectedRevision: 4`; the other
 * fields are there to satisfy the type.
 */
const announcement = {
  id: "a",
  revision: 4,
  title: "Maintenance",
  text: "Tonight",
  publicationState: "published" as const,
  startsAt: null,
  endsAt: null,
  displayOrder: 0,
  backgroundColor: "#000000",
  textColor: "#FFFFFF",
  allowDismissal: true,
  createdAt: at,
  updatedAt: at,
  attachments: [],
};
/**
 * A blob made without a type has the empty string as its `type`, which is why the lookup below
 * expects a bare `contentType=`.
 */
const nameless = new Blob(["x"]);

// A row holds the expected method and address, which is also the name of the test, then the call,
// then the expected body. Without a third entry the request must have no body. Blank searches,
// empty filters and a null cursor have to vanish from the query, whereas `false` and 0 have to
// stay.
test.each<[string, () => Promise<unknown>, unknown?]>([
  ["GET /api/v1/channels/c/ai-assistant/history?limit=30", () => getAiAssistantHistory("c")],
  ["GET /api/v1/ai/today", () => getAiToday()],
  ["POST /api/v1/ai/today", () => getAiToday(true)],
  ["POST /api/v1/ai/calendar/google/authorize", () => authorizeAiCalendar("google"), { accessMode: "read" }],
  ["GET /api/v1/ai/connectors/gmail/folders?q=", () => listAiConnectorFolders("gmail", "")],
  [
    "POST /api/v1/ai/connectors/google_drive/roots",
    () => createAiConnectorRoot("google_drive", "f", 0),
    { folderId: "f" },
  ],

  ["GET /api/v1/bots", () => listBots()],
  ["GET /api/v1/bots?cursor=a%2Bb%2Fc", () => listBots("a+b/c")],

  [
    "DELETE /api/v1/admin/announcements/a",
    () => deleteAdminAnnouncement(announcement),
    { expectedRevision: 4 },
  ],
  ["GET /api/v1/admin/announcements?limit=50&offset=0", () => listAdminAnnouncements()],
  ["GET /api/v1/admin/ai/connector-accounts", () => listAdminAiConnectorAccounts("  ")],
  ["POST /api/v1/admin/document-rag/retry-failures", () => retryAdminDocumentRagFailures(), { limit: 100 }],
  [
    "GET /api/v1/admin/local-ai/usage?from=2026-03-01T09%3A00%3A00%2B09%3A00&to=2026-03-02&offset=0",
    () => getAdminLocalAiUsage({ from: "2026-03-01T09:00:00+09:00", to: "2026-03-02", q: "", offset: 0 }),
  ],

  ["GET /api/v1/admin/users?limit=50", () => listAdminUsers({ query: "  ", cursor: null })],
  ["GET /api/v1/admin/groups?limit=50&archived=false", () => listAdminGroups({ archived: false })],
  [
    "GET /api/v1/admin/channels?limit=20&q=ops&cursor=x&visibility=private",
    () => listAdminChannels({ limit: 20, query: " ops ", cursor: "x", teamId: "", visibility: "private" }),
  ],

  ["GET /api/v1/admin/system-metrics/history?range=day", () => getAdminSystemMetricsHistory("day")],
  [
    "POST /api/v1/admin/image-watermark/lookup/image?contentType=",
    () => lookupAdminWatermarkImage(nameless),
    nameless,
  ],
  ["GET /api/v1/admin/data-retention/jobs?limit=30", () => listAdminDataRetentionJobs()],
  [
    "POST /api/v1/admin/data-retention/run",
    () => runAdminDataRetention(7),
    { policyRevision: 7, confirmation: "DELETE_EXPIRED_DATA" },
  ],
])("%s", async (line, call, body) => {
  // The call may reject because `null` does not fit its contract, but by then the request has been
  // recorded. A call that fails before it sends anything still fails the test, since the line then
  // reads `undefined undefined`.
  await call().catch(() => undefined);
  const [path, options] = fetchStub.mock.lastCall ?? [];
  expect(`${options?.method} ${path}`).toBe(line);
  // A JSON body is parsed first, so the order of its keys does not matter; other bodies, such as
  // the blob, are compared as they are.
  expect(typeof options?.body === "string" ? JSON.parse(options.body) : options?.body).toEqual(body);
});

// The time of the last change goes into `v`, so a new logo is not hidden by a copy cached under
// the old address. Without such a time, the address carries no query at all.
test("a changed team logo has a new address", () => {
  expect(buildAdminTeamLogoUrl(team)).toBe("/api/v1/admin/teams/t%2F1/logo?v=2026-03-01T09%3A00%3A00Z");
  expect(buildAdminTeamLogoUrl({ ...team, logoUpdatedAt: null })).toBe("/api/v1/admin/teams/t%2F1/logo");
});

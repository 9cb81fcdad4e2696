/*
 * Runs the actions on the online document against a mocked API and looks at the shared state that
 * they leave. Each test starts with a new core and with default answers that open any document for
 * editing with a single version. A test then replaces single answers, mostly for one call, to make
 * the server late, strict or unreachable.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import * as api from "../../api/documents";
import { HttpError } from "../../api/request";
import type { AttachmentVersion, CollaboraSession } from "../../contracts/documents";
import type { Core } from "../../core/core";
import { anAttachment, createTestCore } from "../../core/test-core";
import {
  forgetOnlineDocument,
  onlineDocument,
  openOnlineDocument,
  refreshDocumentVersions,
  restoreDocumentVersion,
  updateDocumentEditScope,
} from "./documents";

// Vitest moves this call above the imports, so the module under test gets the mocked functions
// too.
vi.mock("../../api/documents");

const server = vi.mocked(api);
let core: Core;

const aSession = (attachmentId: string, change: Partial<CollaboraSession> = {}): CollaboraSession => ({
  attachmentId,
  actionUrl: "https://office.example/edit",
  accessToken: "t".repeat(40),
  accessTokenTtl: 1,
  serverOrigin: "https://office.example",
  permission: "edit",
  editScope: "owner_only",
  canManagePermissions: true,
  ...change,
});
const aVersion = (revision: number): AttachmentVersion => ({
  id: `v${revision}`,
  revision,
  sizeBytes: 1,
  editedByUserId: null,
  editedByDisplayName: null,
  restoredFromVersionId: null,
  createdAt: "2026-03-02T01:00:00Z",
});

/**
 * Read anew at each call, as the actions replace what is open.
 */
const shown = () => onlineDocument.get(core).open;

beforeEach(() => {
  core = createTestCore();
  server.createCollaboraSession.mockImplementation(async (id) => aSession(id));
  server.listAttachmentVersions.mockResolvedValue([aVersion(1)]);
});

afterEach(() => {
  // Also drops one-time answers that a test has left unused, which would otherwise reach the next
  // one. The defaults go with them, so they are set again before each test.
  vi.resetAllMocks();
  vi.unstubAllGlobals();
});

test("whatever comes for a document that is no longer open is dropped", async () => {
  // A placeholder until the promise below puts its own resolve in here, which lets the test choose
  // when the server answers.
  let answer = () => {};
  const late = new Promise<CollaboraSession>((resolve) => {
    answer = () => resolve(aSession("a"));
  });
  // Holds back the session for "a" only; "b" gets the default answer.
  server.createCollaboraSession.mockReturnValueOnce(late);
  const first = openOnlineDocument(core, anAttachment("a"), "edit");
  await openOnlineDocument(core, anAttachment("b"), "edit");
  // The session for "a" arrives only now, with "b" already open, and must not take its place.
  answer();
  await first;
  expect(shown()).toMatchObject({ session: { attachmentId: "b" }, loading: false });

  server.updateCollaboraPermission.mockResolvedValue(aSession("b"));
  // Both requests are under way before the document is forgotten. Their answers find nothing open
  // and must not bring it back.
  const changes = [updateDocumentEditScope(core, "conversation_members"), refreshDocumentVersions(core)];
  forgetOnlineDocument(core);
  await Promise.all(changes);
  expect(shown()).toBeUndefined();
});

test("a version comes back with a new session, and only for those who may edit", async () => {
  // Editing is asked for, but the server grants viewing, and the session's permission is the one
  // that counts.
  server.createCollaboraSession.mockResolvedValueOnce(aSession("a", { permission: "view" }));
  await openOnlineDocument(core, anAttachment("a"), "edit");
  await restoreDocumentVersion(core, "v1");
  expect(server.restoreAttachmentVersion).not.toHaveBeenCalled();

  await openOnlineDocument(core, anAttachment("a"), "edit");
  // The server gives a reason here, so its own words are shown, and the list of versions stays as
  // it was.
  server.restoreAttachmentVersion.mockRejectedValueOnce(
    new HttpError(409, "LOCKED", "The document is locked"),
  );
  await restoreDocumentVersion(core, "v1");
  expect(shown()).toMatchObject({ error: "The document is locked", versions: [aVersion(1)] });
  // Restoring adds a version on top instead of removing later ones. The success also clears the
  // error of the attempt before.
  server.listAttachmentVersions.mockResolvedValue([aVersion(2), aVersion(1)]);
  await restoreDocumentVersion(core, "v1");
  expect(shown()).toMatchObject({ error: undefined, versions: [{ revision: 2 }, { revision: 1 }] });

  // It is restored, though the editor with what it was before can be used no longer.
  server.createCollaboraSession.mockRejectedValueOnce(new TypeError("network"));
  await restoreDocumentVersion(core, "v1");
  expect(shown()).toMatchObject({ error: "온라인 문서 편집기를 열지 못했습니다.", session: undefined });
});

test("whoever has closed a document hears that it was not restored", async () => {
  await openOnlineDocument(core, anAttachment("a"), "edit");
  // The message is empty, so the general text stands in for it. With the dialog gone it becomes a
  // notice, which names the file to say which document is meant.
  server.restoreAttachmentVersion.mockRejectedValueOnce(new HttpError(500, "HTTP_ERROR", ""));
  const late = restoreDocumentVersion(core, "v1");
  forgetOnlineDocument(core);
  await late;
  expect(core.state.feedback.notices).toMatchObject([
    { text: "a.pdf · 선택한 문서 버전을 복구하지 못했습니다." },
  ]);
});

test("a failure shows in the dialog of the document", async () => {
  // A network failure has no words from the server either, so the general text shows.
  server.createCollaboraSession.mockRejectedValueOnce(new TypeError("network"));
  await openOnlineDocument(core, anAttachment("a"), "view");
  expect(shown()).toMatchObject({ loading: false, error: "온라인 문서 편집기를 열지 못했습니다." });
  await refreshDocumentVersions(core);
  // Refreshing the versions does not take away the failure to open: there is still no editor.
  expect(shown()?.error).toBe("온라인 문서 편집기를 열지 못했습니다.");

  await openOnlineDocument(core, anAttachment("a"), "view");
  server.listAttachmentVersions.mockRejectedValueOnce(new TypeError("network"));
  await refreshDocumentVersions(core);
  expect(shown()?.error).toBe("버전 기록을 새로 고치지 못했습니다.");
  // The next refresh that succeeds clears the error of the one before.
  await refreshDocumentVersions(core);
  expect(shown()?.error).toBeUndefined();
});

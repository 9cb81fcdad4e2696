/*
 * Checks what `exportNativeWebAttachment` passes to the app's plug-in, how it reads the answers,
 * and which files it refuses. The account, the plug-in and the session check are replaced, so the
 * real code under test is the check of the file and of the answers.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { getMe } from "../../api/account";
import type { Me } from "../../contracts/account";
import type { Attachment } from "../../contracts/attachments";
import { exportNativeWebAttachment } from "./export-attachment";

/**
 * Vitest moves `vi.mock` above the imports, so an object that a mock factory uses has to be
 * hoisted with it.
 */
const app = vi.hoisted(() => ({ downloadAttachment: vi.fn(), shareAttachment: vi.fn() }));
vi.mock("../../api/account");
vi.mock("../../lib/native-plugins", () => ({ getNativePlugin: () => app }));
vi.mock("../../lib/native-session", () => ({ verifyNativeSession: async () => "server-1" }));

const attachment: Attachment = {
  id: "file 1",
  fileName: "plan.pdf",
  contentType: "application/pdf",
  sizeBytes: 12,
  url: "/api/v1/attachments/file%201",
  securityScanStatus: "clean",
};

beforeEach(() => {
  vi.mocked(getMe).mockResolvedValue({ user: { id: "u1" } } as Me);
  // A reset also drops answers queued with `mockResolvedValueOnce`, so none reaches the next test.
  app.downloadAttachment.mockReset();
  app.shareAttachment.mockReset();
});

it("has the app save and share a file", async () => {
  app.downloadAttachment.mockResolvedValueOnce({ cancelled: false, saved: true });
  expect(await exportNativeWebAttachment(attachment, "download")).toEqual({ cancelled: false });
  // Neither the address nor the scan status is passed on; the app gets the ids and the file's
  // description.
  expect(app.downloadAttachment).toHaveBeenCalledWith({
    serverId: "server-1",
    attachmentId: "file 1",
    fileName: "plan.pdf",
    contentType: "application/pdf",
    sizeBytes: 12,
  });

  app.downloadAttachment.mockResolvedValueOnce({ cancelled: true });
  expect(await exportNativeWebAttachment(attachment, "download")).toEqual({ cancelled: true });
  app.shareAttachment.mockResolvedValueOnce({ shared: true });
  expect(await exportNativeWebAttachment(attachment, "share")).toEqual({ cancelled: false });
  // `saved: true` is absent here, so the answer fits neither form of the union and is refused
  // instead of counting as a saved file.
  app.downloadAttachment.mockResolvedValueOnce({ cancelled: false });
  await expect(exportNativeWebAttachment(attachment, "download")).rejects.toThrow("응답 형식");
});

// Each case changes one field of an attachment that could otherwise be exported, so the refusal
// can come from that field alone.
it.each([
  ["not yet scanned", { securityScanStatus: "pending" as const }],
  ["infected", { securityScanStatus: "infected" as const }],
  ["stored elsewhere", { url: "/api/v1/attachments/other" }],
])("never hands over a file that is %s", async (_, change) => {
  await expect(exportNativeWebAttachment({ ...attachment, ...change }, "share")).rejects.toThrow(
    "이 첨부 파일을 내보낼 수 없습니다.",
  );
  expect(app.shareAttachment).not.toHaveBeenCalled();
});

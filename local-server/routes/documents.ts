import { CollaboraSettings } from "../../src/contracts/file-policy";
import { AttachmentAiSummaryResult } from "../../src/contracts/messages";
import { type Route, route } from "../http/route";
import { cancelSummary, summarizeFile } from "../state/files";
import { fileOf } from "./resources";

export const documentRoutes: Route[] = [
  route("POST", "/attachments/:attachmentId/ai-summary/retry", (call) =>
    call.answer(AttachmentAiSummaryResult, { summary: summarizeFile(call.company, fileOf(call)) }),
  ),
  route("POST", "/attachments/:attachmentId/ai-summary/cancel", (call) =>
    call.answer(AttachmentAiSummaryResult, { summary: cancelSummary(call.company, fileOf(call)) }),
  ),
  route("GET", "/collabora/settings", (call) =>
    call.answer(CollaboraSettings, { mode: "disabled", serverUrl: null, supportedExtensions: [] }),
  ),
];

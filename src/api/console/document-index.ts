import { DocumentRagStatus, RequeueResult } from "../../contracts/console/document-index";
import { get, post } from "../request";

export const getAdminDocumentRagStatus = () => get(DocumentRagStatus, "/api/v1/admin/document-rag");

/** Queues failed documents again and answers with their number. */
export const retryAdminDocumentRagFailures = async (limit = 100) =>
  (await post(RequeueResult, "/api/v1/admin/document-rag/retry-failures", { limit })).requeued;

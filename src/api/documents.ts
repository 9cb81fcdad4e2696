/*
 * Opens documents for editing through Collabora, sets who may edit them, and lists or restores the
 * versions of an attachment. Restoring needs a version id from the list, and adds a version, so a
 * list read earlier is out of date afterwards.
 */
import {
  AttachmentVersion,
  AttachmentVersionList,
  type CollaboraEditScope,
  CollaboraPermission,
  CollaboraSession,
  type CollaboraSessionPermission,
  CollaboraSettings,
} from "../contracts/documents";
import { get, post, put, url } from "./request";

/**
 * `no-store` keeps the browser from answering with settings out of its HTTP cache.
 */
export const getCollaboraSettings = () =>
  get(CollaboraSettings, "/api/v1/collabora/settings", { cache: "no-store" });

export const createCollaboraSession = (attachmentId: string, permission: CollaboraSessionPermission) =>
  post(CollaboraSession, url`/api/v1/attachments/${attachmentId}/collabora-session`, { permission });

export const updateCollaboraPermission = (attachmentId: string, editScope: CollaboraEditScope) =>
  put(CollaboraPermission, url`/api/v1/attachments/${attachmentId}/collabora-permission`, { editScope });

export const listAttachmentVersions = async (attachmentId: string) => {
  const path = url`/api/v1/attachments/${attachmentId}/versions`;
  // Versions change as people edit, so this read bypasses the HTTP cache too.
  return (await get(AttachmentVersionList, path, { cache: "no-store" })).versions;
};

/** Answers with the new version that the restored one became. */
export const restoreAttachmentVersion = (attachmentId: string, versionId: string) =>
  post(AttachmentVersion, url`/api/v1/attachments/${attachmentId}/versions/${versionId}/restore`);

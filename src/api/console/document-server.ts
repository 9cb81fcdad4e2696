import {
  CollaboraAdminSettings,
  type CollaboraSettingsUpdate,
  CollaboraTestResult,
} from "../../contracts/console/document-server";
import { get, patch, post } from "../request";

export const getAdminCollaboraSettings = () =>
  get(CollaboraAdminSettings, "/api/v1/admin/collabora", { cache: "no-store" });

export const updateAdminCollaboraSettings = (settings: CollaboraSettingsUpdate) =>
  patch(CollaboraAdminSettings, "/api/v1/admin/collabora", settings);

/** Has the server reach a document server with settings that need not be saved. */
export const testAdminCollaboraSettings = (settings: CollaboraSettingsUpdate) =>
  post(CollaboraTestResult, "/api/v1/admin/collabora/test", settings);

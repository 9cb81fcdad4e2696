/*
 * Reads and replaces the settings for calls; the read goes past the HTTP cache, so editing does
 * not start from an outdated copy.
 */
import { CallAdminSettings, type CallAdminSettingsUpdate } from "../../contracts/console/calls";
import { get, put } from "../request";

export const getAdminCallSettings = () =>
  get(CallAdminSettings, "/api/v1/admin/calls", { cache: "no-store" });

export const updateAdminCallSettings = (settings: CallAdminSettingsUpdate) =>
  put(CallAdminSettings, "/api/v1/admin/calls", settings);

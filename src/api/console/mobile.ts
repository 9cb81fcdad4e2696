/*
 * Reads and updates the settings for mobile use; both answer with the same contract.
 */
import { MobileSettings, type MobileSettingsUpdate } from "../../contracts/console/mobile";
import { get, patch } from "../request";

export const getAdminMobileSettings = () => get(MobileSettings, "/api/v1/admin/mobile");

export const updateAdminMobileSettings = (settings: MobileSettingsUpdate) =>
  patch(MobileSettings, "/api/v1/admin/mobile", settings);

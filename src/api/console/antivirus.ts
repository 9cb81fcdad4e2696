/*
 * Reads the antivirus status and turns scanning on or off; both answer with the same contract.
 */
import { AntivirusStatus } from "../../contracts/console/antivirus";
import { get, patch } from "../request";

export const getAdminAntivirus = () => get(AntivirusStatus, "/api/v1/admin/antivirus");

export const updateAdminAntivirus = (enabled: boolean) =>
  patch(AntivirusStatus, "/api/v1/admin/antivirus", { enabled });

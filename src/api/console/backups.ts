/*
 * Reads and replaces the backup settings and starts a backup on demand; the start sends no body,
 * and all three answer with the settings contract.
 */
import { BackupSettings, type BackupSettingsUpdate } from "../../contracts/console/backups";
import { get, post, put } from "../request";

export const getAdminBackupSettings = () => get(BackupSettings, "/api/v1/admin/backups");

export const updateAdminBackupSettings = (settings: BackupSettingsUpdate) =>
  put(BackupSettings, "/api/v1/admin/backups", settings);

export const runAdminBackup = () => post(BackupSettings, "/api/v1/admin/backups/run");

/*
 * Reads and changes where files are stored and tries a backend out. The active backend and the S3
 * settings are saved by separate requests, yet both answer with the same contract as the read, so
 * either answer can replace what was loaded.
 */
import {
  FileStorageSettings,
  type S3SettingsUpdate,
  type StorageBackend,
} from "../../contracts/console/file-storage";
import { get, patch, send } from "../request";

export const getAdminFileStorage = () => get(FileStorageSettings, "/api/v1/admin/file-storage");

export const updateAdminFileStorageBackend = (activeBackend: StorageBackend) =>
  patch(FileStorageSettings, "/api/v1/admin/file-storage", { activeBackend });

export const updateAdminS3Settings = (settings: S3SettingsUpdate) =>
  patch(FileStorageSettings, "/api/v1/admin/file-storage/s3", settings);

/** Succeeds when the server could write, read and delete a file there. */
export const testAdminFileStorage = (backend: StorageBackend) =>
  send("POST", "/api/v1/admin/file-storage/test", { backend });

import {
  MetricsHistory,
  type MetricsRange,
  type SmtpSettingsUpdate,
  SystemMetrics,
} from "../contracts/console";
import {
  AntivirusStatus,
  CollaboraAdminSettings,
  type CollaboraSettingsUpdate,
  CollaboraTestResult,
  ImageWatermarkSettings,
  type ImageWatermarkSettingsUpdate,
  WatermarkLookupResult,
} from "../contracts/file-policy";
import {
  BackupSettings,
  type BackupSettingsUpdate,
  DataRetentionSettings,
  type DataRetentionSettingsUpdate,
  FileStorageSettings,
  RetentionJob,
  RetentionJobList,
  type S3SettingsUpdate,
  SmtpLog,
  SmtpSettings,
  type StorageBackend,
} from "../contracts/site-operations";
import { get, patch, post, postBytes, put, send, url } from "./request";

// Load of the machine

export const getAdminSystemMetrics = () =>
  get(SystemMetrics, "/api/v1/admin/system-metrics", { cache: "no-store" });

export const getAdminSystemMetricsHistory = (range: MetricsRange) =>
  get(MetricsHistory, "/api/v1/admin/system-metrics/history", { cache: "no-store", query: { range } });

// Outgoing mail

export const updateAdminSmtpSettings = (settings: SmtpSettingsUpdate) =>
  patch(SmtpSettings, "/api/v1/admin/smtp", settings);

/** Has a test mail sent with the saved settings. */
export const testAdminSmtpSettings = (recipient: string) =>
  send("POST", "/api/v1/admin/smtp/test", { recipient });

export const listAdminSmtpLogs = () => get(SmtpLog, "/api/v1/admin/smtp/logs");

// File storage

export const getAdminFileStorage = () => get(FileStorageSettings, "/api/v1/admin/file-storage");

export const updateAdminFileStorageBackend = (activeBackend: StorageBackend) =>
  patch(FileStorageSettings, "/api/v1/admin/file-storage", { activeBackend });

export const updateAdminS3Settings = (settings: S3SettingsUpdate) =>
  patch(FileStorageSettings, "/api/v1/admin/file-storage/s3", settings);

/** Succeeds when the server could write, read and delete a file there. */
export const testAdminFileStorage = (backend: StorageBackend) =>
  send("POST", "/api/v1/admin/file-storage/test", { backend });

// Malware scan and image watermark

export const getAdminAntivirus = () => get(AntivirusStatus, "/api/v1/admin/antivirus");

export const updateAdminAntivirus = (enabled: boolean) =>
  patch(AntivirusStatus, "/api/v1/admin/antivirus", { enabled });

export const getAdminImageWatermarkSettings = () =>
  get(ImageWatermarkSettings, "/api/v1/admin/image-watermark");

export const updateAdminImageWatermarkSettings = (settings: ImageWatermarkSettingsUpdate) =>
  patch(ImageWatermarkSettings, "/api/v1/admin/image-watermark", settings);

/** Finds the deliveries of an image by the token that is readable on it. */
export const lookupAdminWatermarkToken = (token: string) =>
  post(WatermarkLookupResult, "/api/v1/admin/image-watermark/lookup/token", { token });

/** Finds the deliveries of an image by the mark hidden in it. */
export const lookupAdminWatermarkImage = (image: Blob) =>
  postBytes(WatermarkLookupResult, "/api/v1/admin/image-watermark/lookup/image", image, {
    query: { contentType: image.type },
  });

// Backups

export const getAdminBackupSettings = () => get(BackupSettings, "/api/v1/admin/backups");

export const updateAdminBackupSettings = (settings: BackupSettingsUpdate) =>
  put(BackupSettings, "/api/v1/admin/backups", settings);

export const runAdminBackup = () => post(BackupSettings, "/api/v1/admin/backups/run");

// Data retention

export const getAdminDataRetentionSettings = () => get(DataRetentionSettings, "/api/v1/admin/data-retention");

export const updateAdminDataRetentionSettings = (settings: DataRetentionSettingsUpdate) =>
  put(DataRetentionSettings, "/api/v1/admin/data-retention", settings);

/** Starts a job that counts what the saved rules would delete. */
export const previewAdminDataRetention = () => post(RetentionJob, "/api/v1/admin/data-retention/preview");

/** Deletes what the rules say, if they are still those of the revision that the administrator reviewed. */
export const runAdminDataRetention = (policyRevision: number) =>
  post(RetentionJob, "/api/v1/admin/data-retention/run", {
    policyRevision,
    confirmation: "DELETE_EXPIRED_DATA",
  });

export const listAdminDataRetentionJobs = async (limit = 30) =>
  (await get(RetentionJobList, "/api/v1/admin/data-retention/jobs", { query: { limit } })).jobs;

export const cancelAdminDataRetentionJob = (jobId: string) =>
  post(RetentionJob, url`/api/v1/admin/data-retention/jobs/${jobId}/cancel`);

// Document server

export const getAdminCollaboraSettings = () =>
  get(CollaboraAdminSettings, "/api/v1/admin/collabora", { cache: "no-store" });

export const updateAdminCollaboraSettings = (settings: CollaboraSettingsUpdate) =>
  patch(CollaboraAdminSettings, "/api/v1/admin/collabora", settings);

/** Has the server reach a document server with settings that need not be saved. */
export const testAdminCollaboraSettings = (settings: CollaboraSettingsUpdate) =>
  post(CollaboraTestResult, "/api/v1/admin/collabora/test", settings);

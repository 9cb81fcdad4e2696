import * as z from "zod";
import { DateTime } from "../fields";

export const StorageBackend = z.enum(["local", "s3"]);
export type StorageBackend = z.infer<typeof StorageBackend>;

export const StorageBackendHealth = z.object({
  configured: z.boolean(),
  status: z.enum(["up", "down", "unconfigured"]),
});
export type StorageBackendHealth = z.infer<typeof StorageBackendHealth>;

export const FileStorageSettings = z.object({
  /** Where new files are written; older ones are read from either. */
  activeBackend: StorageBackend,
  /** The one that the server was started with. */
  bootstrapBackend: z.enum(["disabled", "local", "s3"]),
  local: StorageBackendHealth,
  s3: StorageBackendHealth.extend({
    source: z.enum(["environment", "database", "unconfigured"]),
    endpoint: z.string().max(2048),
    region: z.string().max(128),
    bucket: z.string().max(255),
    accessKeyId: z.string().max(512),
    secretAccessKeyConfigured: z.boolean(),
    forcePathStyle: z.boolean(),
  }),
  fallbackReadsEnabled: z.literal(true),
  updatedAt: DateTime.nullable(),
});
export type FileStorageSettings = z.infer<typeof FileStorageSettings>;

/** Body of a change; an absent secret keeps the stored one. */
export const S3SettingsUpdate = z.object({
  endpoint: z.string().trim().max(2048).pipe(z.url()),
  region: z.string().trim().min(1).max(128),
  bucket: z.string().trim().min(1).max(255),
  accessKeyId: z.string().trim().min(1).max(512),
  secretAccessKey: z.string().min(1).max(2048).optional(),
  forcePathStyle: z.boolean(),
});
export type S3SettingsUpdate = z.infer<typeof S3SettingsUpdate>;

export const FileStorageBackendUpdate = z.object({ activeBackend: StorageBackend });
export type FileStorageBackendUpdate = z.infer<typeof FileStorageBackendUpdate>;

export const FileStorageTest = z.object({ backend: StorageBackend });
export type FileStorageTest = z.infer<typeof FileStorageTest>;

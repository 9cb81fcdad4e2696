/*
 * Describes where uploaded files are stored and the requests that change or test it.
 * FileStorageSettings is the shown state, S3SettingsUpdate changes the S3 connection, and
 * FileStorageBackendUpdate switches the active backend on its own, so saving credentials and
 * moving to S3 are two separate requests. The secret key travels only inward: the answer says no
 * more than whether one is configured.
 */
import * as z from "zod/mini";
import { DateTime, maxAddressLength, oneOf, text, trimmedText } from "../fields";

export const StorageBackend = oneOf(["local", "s3"]);
export type StorageBackend = z.infer<typeof StorageBackend>;

export const StorageBackendHealth = z.object({
  configured: z.boolean(),
  status: oneOf(["up", "down", "unconfigured"]),
});
export type StorageBackendHealth = z.infer<typeof StorageBackendHealth>;

/**
 * The S3 limits for region, bucket and key id apply to both the shown settings and the update, so
 * changing one here moves both sides.
 */
export const maxRegionLength = 128;
export const maxBucketLength = 255;
export const maxAccessKeyIdLength = 512;
export const maxAccessKeyLength = 2048;

/**
 * The S3 texts may be empty here, whereas the update demands at least one character, because an
 * unconfigured backend must still be describable. `fallbackReadsEnabled` accepts nothing but true.
 */
export const FileStorageSettings = z.object({
  /** Where new files are written; older ones are read from either. */
  activeBackend: StorageBackend,
  /** The one that the server was started with. */
  bootstrapBackend: oneOf(["disabled", "local", "s3"]),
  local: StorageBackendHealth,
  s3: z.extend(StorageBackendHealth, {
    source: oneOf(["environment", "database", "unconfigured"]),
    endpoint: text(0, maxAddressLength),
    region: text(0, maxRegionLength),
    bucket: text(0, maxBucketLength),
    accessKeyId: text(0, maxAccessKeyIdLength),
    secretAccessKeyConfigured: z.boolean(),
    forcePathStyle: z.boolean(),
  }),
  fallbackReadsEnabled: z.literal(true),
  updatedAt: z.nullable(DateTime),
});
export type FileStorageSettings = z.infer<typeof FileStorageSettings>;

/** Body of a change; an absent secret keeps the stored one. */
export const S3SettingsUpdate = z.object({
  endpoint: z.pipe(trimmedText(0, maxAddressLength), z.url()),
  region: trimmedText(1, maxRegionLength),
  bucket: trimmedText(1, maxBucketLength),
  accessKeyId: trimmedText(1, maxAccessKeyIdLength),
  secretAccessKey: z.optional(text(1, maxAccessKeyLength)),
  forcePathStyle: z.boolean(),
});
export type S3SettingsUpdate = z.infer<typeof S3SettingsUpdate>;

export const FileStorageBackendUpdate = z.object({ activeBackend: StorageBackend });
export type FileStorageBackendUpdate = z.infer<typeof FileStorageBackendUpdate>;

export const FileStorageTest = z.object({ backend: StorageBackend });
export type FileStorageTest = z.infer<typeof FileStorageTest>;

/*
 * Keeps a company's file storage settings: which backend is active and how the S3 one is reached.
 * The routes change one shared object in place and answer with it, so a change shows in the next
 * read. Each check comes before the first assignment, which means a refused request leaves the
 * settings as they were. No storage is contacted.
 */
import {
  FileStorageBackendUpdate,
  FileStorageSettings,
  FileStorageTest,
  S3SettingsUpdate,
} from "../../../src/contracts/console/file-storage";
import type { Company } from "../../core/company";
import { Refusal } from "../../core/errors";
import { ownState } from "../../core/own-state";
import { adminRoute, type Route } from "../../core/route";

/**
 * Both backends start out configured with the local one active, and the update time is null until
 * the first change.
 */
const storageOf = ownState(
  (_: Company): FileStorageSettings => ({
    activeBackend: "local",
    bootstrapBackend: "local",
    local: { configured: true, status: "up" },
    s3: {
      configured: true,
      status: "up",
      source: "environment",
      endpoint: "https://s3.haeon.example",
      region: "ap-northeast-2",
      bucket: "haeon-pellora-files",
      accessKeyId: "HAEONFILES01",
      secretAccessKeyConfigured: true,
      forcePathStyle: true,
    },
    fallbackReadsEnabled: true,
    updatedAt: null,
  }),
);

/** Stands for writing, reading and deleting a file there. No typed address is ever called. */
function tryBucket(bucket: string): void {
  // The bucket name "fail" is the way to bring about a failed connection; other names pass.
  if (bucket === "fail") throw new Refusal(502, "FILE_STORAGE_TEST_FAILED", "The storage cannot be written");
}

export const fileStorageRoutes: readonly Route[] = [
  adminRoute("GET", "/admin/file-storage", (call) =>
    call.answer(FileStorageSettings, storageOf(call.company)),
  ),
  adminRoute("PATCH", "/admin/file-storage", async (call) => {
    const { activeBackend } = await call.body(FileStorageBackendUpdate);
    const storage = storageOf(call.company);
    // The chosen backend's name is also the key of its own settings, so local and s3 are checked
    // by the same line.
    if (!storage[activeBackend].configured) {
      throw new Refusal(409, "FILE_STORAGE_BACKEND_UNCONFIGURED", "This storage is not configured");
    }
    Object.assign(storage, { activeBackend, updatedAt: call.company.now() });
    return call.answer(FileStorageSettings, storage);
  }),
  adminRoute("PATCH", "/admin/file-storage/s3", async (call) => {
    // The secret is taken out of the body here so that the assignment below cannot store it or
    // send it back. What remains of it is the flag that one is configured.
    const { secretAccessKey, ...connection } = await call.body(S3SettingsUpdate);
    const storage = storageOf(call.company);
    // An empty secret means that the existing one stays, which is acceptable only if there is one.
    if (!secretAccessKey && !storage.s3.secretAccessKeyConfigured) {
      throw new Refusal(400, "S3_SECRET_ACCESS_KEY_REQUIRED", "The secret is missing");
    }
    if (!connection.endpoint.startsWith("https://")) {
      throw new Refusal(400, "S3_ENDPOINT_INSECURE", "The endpoint must use HTTPS");
    }
    // This has to come before the assignment: a bucket that fails must not replace working
    // settings.
    tryBucket(connection.bucket);
    Object.assign(storage.s3, connection, {
      configured: true,
      status: "up",
      source: "database",
      secretAccessKeyConfigured: true,
    });
    storage.updatedAt = call.company.now();
    return call.answer(FileStorageSettings, storage);
  }),
  adminRoute("POST", "/admin/file-storage/test", async (call) => {
    await call.body(FileStorageTest);
    return call.done();
  }),
];

import {
  DataRetentionSettings,
  type DataRetentionSettingsUpdate,
  RetentionJob,
  RetentionJobList,
} from "../../contracts/console/retention";
import { get, post, put, url } from "../request";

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

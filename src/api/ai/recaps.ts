/*
 * Reads and changes the daily recap settings, starts a recap and fetches the latest one. A run
 * answers with a job reference only; the report itself comes from the `latest` path.
 */
import { AiJobRef } from "../../contracts/ai/jobs";
import {
  DailyRecapResult,
  DailyRecapSettings,
  type DailyRecapSettingsUpdate,
  type RecapPurpose,
} from "../../contracts/ai/recaps";
import { get, patch, post } from "../request";

const settingsPath = "/api/v1/ai/daily-recap/settings";

export const getAiDailyRecapSettings = () => get(DailyRecapSettings, settingsPath);

export const updateAiDailyRecapSettings = (update: DailyRecapSettingsUpdate) =>
  patch(DailyRecapSettings, settingsPath, update);

/** Has a new report made in the background. */
export const runAiDailyRecap = (purpose: RecapPurpose) =>
  post(AiJobRef, "/api/v1/ai/daily-recap/run", { purpose });

/**
 * The purpose goes into the query, whereas a run sends it in the body.
 */
export const getLatestAiDailyRecap = (purpose: RecapPurpose) =>
  get(DailyRecapResult, "/api/v1/ai/daily-recap/latest", { query: { purpose } });

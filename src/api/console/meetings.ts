/*
 * Reads, saves and tries the settings for meetings, each under a time limit, so that a server that
 * stays silent leads to an error and not to an endless wait.
 */
import {
  MeetingAdminSettings,
  type MeetingAdminSettingsUpdate,
  MeetingTestResult,
} from "../../contracts/console/meetings";
import { get, post, put } from "../request";

const loadingTakesMs = 15_000;
/**
 * Applies to the test as well, during which the server has to reach another one.
 */
const savingTakesMs = 20_000;

/**
 * The clock of `AbortSignal.timeout` starts when it is created, so each call needs its own signal;
 * a shared one would already have run out for later calls.
 */
export const getAdminMeetingSettings = () =>
  get(MeetingAdminSettings, "/api/v1/admin/meetings", {
    cache: "no-store",
    signal: AbortSignal.timeout(loadingTakesMs),
  });

export const updateAdminMeetingSettings = (settings: MeetingAdminSettingsUpdate) =>
  put(MeetingAdminSettings, "/api/v1/admin/meetings", settings, {
    signal: AbortSignal.timeout(savingTakesMs),
  });

/** Has the server reach a meeting server with settings that need not be saved. */
export const testAdminMeetingSettings = (settings: MeetingAdminSettingsUpdate) =>
  post(MeetingTestResult, "/api/v1/admin/meetings/test", settings, {
    signal: AbortSignal.timeout(savingTakesMs),
  });

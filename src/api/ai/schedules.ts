/*
 * Lists, creates, changes, deletes and runs the assistant's schedules.
 */
import { AiSchedule, type AiScheduleFields, AiScheduleList } from "../../contracts/ai/schedules";
import { get, post, put, send, url } from "../request";

export const listAiSchedules = async () => (await get(AiScheduleList, "/api/v1/ai/schedules")).schedules;

export const createAiSchedule = (fields: AiScheduleFields) =>
  post(AiSchedule, "/api/v1/ai/schedules", fields);

/**
 * A PUT with the same `AiScheduleFields` as creation, so the caller passes the full set and not
 * just the changed ones.
 */
export const updateAiSchedule = (id: string, fields: AiScheduleFields) =>
  put(AiSchedule, url`/api/v1/ai/schedules/${id}`, fields);

export const deleteAiSchedule = (id: string) => send("DELETE", url`/api/v1/ai/schedules/${id}`);

/**
 * Uses `send` without a contract, so no result of the run is returned.
 */
export const runAiScheduleNow = (id: string) => send("POST", url`/api/v1/ai/schedules/${id}/run`);

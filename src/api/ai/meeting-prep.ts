/*
 * Starts a meeting preparation as a job on the server and reads that job again by its id.
 */
import { MeetingPrepJob, MeetingPrepJobRef, type MeetingPrepRequest } from "../../contracts/ai/meeting-prep";
import { get, post, url } from "../request";

export const createAiMeetingPrepJob = (request: MeetingPrepRequest) =>
  post(MeetingPrepJobRef, "/api/v1/ai/meeting-prep", request);

export const getAiMeetingPrepJob = (jobId: string) =>
  get(MeetingPrepJob, url`/api/v1/ai/meeting-prep/${jobId}`);

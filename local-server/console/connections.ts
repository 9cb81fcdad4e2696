/*
 * Keeps the administrators' settings for calls and for meetings, and offers a test of the meeting
 * server. Both settings objects are built by companySettings, which supplies their routes. When a
 * change is saved, the onChange hook copies the switches into the state that calls and meetings
 * themselves work from, so the two copies stay in step.
 */
import { CallAdminSettings, CallAdminSettingsUpdate } from "../../src/contracts/console/calls";
import {
  MeetingAdminSettings,
  MeetingAdminSettingsUpdate,
  MeetingTestResult,
} from "../../src/contracts/console/meetings";
import { callSettingsOf } from "../calls/calls";
import { meetingRulesOf } from "../calls/meeting";
import { Refusal } from "../core/errors";
import { adminRoute, type Route } from "../core/route";
import { companySettings } from "../core/settings";

const calls = companySettings({
  path: "/admin/calls",
  record: CallAdminSettings,
  method: "PUT",
  change: CallAdminSettingsUpdate,
  initial: {
    audioEnabled: true,
    videoEnabled: true,
    stunUrls: ["stun:stun.haeon.example:3478"],
    turnUrls: ["turn:turn.haeon.example:3478?transport=udp"],
    turnUsername: "pellora",
    turnPasswordConfigured: true,
    source: "environment",
  },
  // Marks the values as no longer coming from the environment, then passes on just the two
  // switches; the server addresses stay in the admin record.
  onChange(company, settings) {
    settings.source = "database";
    const { audioEnabled, videoEnabled } = settings;
    Object.assign(callSettingsOf(company), { audioEnabled, videoEnabled });
  },
});

const meetings = companySettings({
  path: "/admin/meetings",
  record: MeetingAdminSettings,
  method: "PUT",
  change: MeetingAdminSettingsUpdate,
  initial: {
    creationEnabled: true,
    serverUrl: "https://meet.haeon.example",
    apiKeyConfigured: true,
    source: "environment",
  },
  // Compares the saved address with the requested one. A new address needs a key in the same
  // request; a missing, null or empty key is refused. With a new address and a null key, this 400
  // comes before the 409 below.
  check({ serverUrl }, change) {
    if (change.serverUrl !== serverUrl && !change.apiKey) {
      throw new Refusal(
        400,
        "MEETING_API_KEY_REQUIRED",
        "새 회의 서버의 API 키를 입력해 주세요.",
        "Enter the API key of the new meeting server.",
      );
    }
    // Null stands for deleting the key, which is possible only if the same request leaves meeting
    // creation off.
    if (change.apiKey === null && change.creationEnabled) {
      throw new Refusal(
        409,
        "MEETING_API_KEY_IN_USE",
        "새 그룹 회의 만들기를 끈 뒤 API 키를 삭제해 주세요.",
        "Switch off new group meetings before you delete the API key.",
      );
    }
  },
  onChange(company, settings) {
    settings.source = "database";
    meetingRulesOf(company).creationEnabled = settings.creationEnabled;
  },
});

export const connectionRoutes: readonly Route[] = [
  ...calls.routes,
  ...meetings.routes,
  adminRoute("POST", "/admin/meetings/test", async (call) => {
    const { serverUrl } = await call.body(MeetingAdminSettingsUpdate);
    // No server is contacted. The saved address succeeds with fixed figures, and a different one
    // gets the 502, so a new address has to be saved before its test can pass.
    if (serverUrl !== meetings.of(call.company).serverUrl) {
      throw new Refusal(
        502,
        "MIROTALK_UNAVAILABLE",
        "회의 서버에 연결할 수 없습니다.",
        "The meeting server cannot be reached.",
      );
    }
    return call.answer(MeetingTestResult, { rooms: 2, participants: 7, recordsSupported: true });
  }),
];

import {
  Bootstrap,
  Me,
  PresenceMap,
  type PresenceStatus,
  type ProfileUpdate,
  RealtimeReclaim,
  RevokedSessions,
  SessionList,
  SessionState,
  UserProfile,
} from "../contracts/account";
import {
  AnnouncementBoard,
  type Branding,
  Meta,
  PasswordResetTokenCheck,
  RegistrationTokenCheck,
} from "../contracts/site";
import { DesktopDownloads } from "../contracts/site-operations";
import { hasDesktopPresenceBridge } from "./desktop-presence";
import { del, encodeImage, get, patch, post, send, url } from "./request";

// Before anybody signs in

export const getMeta = () => get(Meta, "/api/v1/meta", { cache: "no-store" });

export const getDesktopDownloads = (signal?: AbortSignal) =>
  get(DesktopDownloads, "/api/v1/desktop/downloads", { cache: "no-store", signal });

/** Tells whether the server offers the Android app; a refusal is an answer here, not a failure. */
export async function checkAndroidDownloadAvailable(signal?: AbortSignal): Promise<boolean> {
  const response = await fetch("/api/v1/mobile/android/updates/latest.json", {
    cache: "no-store",
    credentials: "same-origin",
    signal,
  });
  return response.ok;
}

export const getActiveAnnouncements = () => get(AnnouncementBoard, "/api/v1/announcements/active");

/** Hides an announcement in the revision that the person saw and answers with the board that remains. */
export const dismissAnnouncement = (announcementId: string, expectedRevision: number) =>
  post(AnnouncementBoard, url`/api/v1/announcements/${announcementId}/dismiss`, { expectedRevision });

export const buildFaviconUrl = ({ faviconUpdatedAt }: Pick<Branding, "faviconUpdatedAt">) =>
  faviconUpdatedAt ? url`/api/v1/branding/favicon?v=${faviconUpdatedAt}` : "/pellora-mark.svg";

export const buildBrandImageUrl = ({ brandImageUpdatedAt }: Pick<Branding, "brandImageUpdatedAt">) =>
  brandImageUpdatedAt ? url`/api/v1/branding/image?v=${brandImageUpdatedAt}` : null;

// Sign-in; the answer sets the session cookie

export const createDevSession = (userId: string) => send("POST", "/api/v1/dev/session", { userId });

export const createLdapSession = (username: string, password: string) =>
  send("POST", "/api/v1/ldap/session", { username, password });

export const createLocalSession = (email: string, password: string) =>
  send("POST", "/api/v1/local/session", { email, password });

// Sign-up and password reset

export const createRegistrationRequest = (email: string) =>
  send("POST", "/api/v1/registration/requests", { email });

export const checkRegistrationToken = (token: string) =>
  post(RegistrationTokenCheck, "/api/v1/registration/token", { token });

export const createLocalAccount = (token: string, displayName: string, password: string) =>
  send("POST", "/api/v1/local/accounts", { token, displayName, password });

export const checkPasswordResetToken = (token: string) =>
  post(PasswordResetTokenCheck, "/api/v1/password-reset/token", { token });

export const resetLocalPassword = (token: string, password: string) =>
  send("POST", "/api/v1/local/password-reset", { token, password });

// The session

/** Tells whether the browser is signed in. */
export const checkCurrentSession = async () => (await get(SessionState, "/api/v1/session")).authenticated;

export const deleteCurrentSession = () => send("DELETE", "/api/v1/session");

export const getBootstrap = () => get(Bootstrap, "/api/v1/bootstrap");

export const listSessions = async () => (await get(SessionList, "/api/v1/sessions")).sessions;

export const revokeSession = (sessionId: string) => send("DELETE", url`/api/v1/sessions/${sessionId}`);

/** Ends every session but this one and answers with their number. */
export const revokeOtherSessions = async () =>
  (await del(RevokedSessions, "/api/v1/sessions/others")).revoked;

/** Asks for this tab's realtime place back when the server is full; false when there is none. */
export const reclaimRealtimeConnection = async (clientInstanceId: string) =>
  (await post(RealtimeReclaim, "/api/v1/realtime/reclaim", { clientInstanceId })).reclaimed;

// Presence

const shellReportsPresence = () =>
  "pelloraDesktop" in globalThis && hasDesktopPresenceBridge(globalThis.pelloraDesktop);

export async function getPresence(userIds: readonly string[]): Promise<Record<string, PresenceStatus>> {
  if (userIds.length === 0) return {};
  return (await get(PresenceMap, "/api/v1/presence", { query: { userIds: userIds.join(",") } })).presence;
}

/** Keeps the person shown as present, unless the desktop shell does so itself. */
export async function sendPresenceHeartbeat(): Promise<void> {
  if (!shellReportsPresence()) await send("POST", "/api/v1/presence/heartbeat");
}

// The signed-in person

export const getMe = () => get(Me, "/api/v1/me");

/** Changes the given fields of the profile, status and preferences and answers with the whole record. */
export const updateMe = (changes: ProfileUpdate) =>
  patch(Me, "/api/v1/me", changes, {
    headers: shellReportsPresence() ? { "x-sarnic-desktop-presence": "1" } : {},
  });

/** Replaces the person's picture; the caller prepares its three sizes. */
export const uploadMyAvatar = async (images: { original: File; medium: File; small: File }) =>
  post(Me, "/api/v1/me/avatar", {
    original: await encodeImage(images.original),
    medium: await encodeImage(images.medium),
    small: await encodeImage(images.small),
  });

export const deleteMyAvatar = () => del(Me, "/api/v1/me/avatar");

export const getUserProfile = (userId: string) => get(UserProfile, url`/api/v1/users/${userId}/profile`);

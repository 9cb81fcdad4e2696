import * as z from "zod";
import { Channel, DirectConversation, SidebarCategory } from "./conversations";
import { ClockTime, DateTime, hasAnyField, IdString } from "./fields";
import { FilePolicy } from "./file-policy";
import { IntegrationSettings } from "./integrations";
import { MessageAuthor } from "./messages";
import { Organization, TeamAndUserSettings, User } from "./people";

// -1: no limit, 0: never; otherwise the seconds after posting in which members may still do it.
const TimeLimitSeconds = z.int().min(-1).max(604_800);

/** How long members may edit and delete their own messages. */
export const MessagePolicy = z.object({
  deleteTimeLimitSeconds: TimeLimitSeconds,
  editTimeLimitSeconds: TimeLimitSeconds,
  canManage: z.boolean(),
  updatedAt: DateTime.nullable(),
});
export type MessagePolicy = z.infer<typeof MessagePolicy>;

export const MessagePolicyUpdate = MessagePolicy.pick({
  deleteTimeLimitSeconds: true,
  editTimeLimitSeconds: true,
});
export type MessagePolicyUpdate = z.infer<typeof MessagePolicyUpdate>;

/** All that the workspace of one team needs to start. */
export const Bootstrap = z.object({
  user: User,
  organization: Organization,
  channels: z.array(Channel),
  sidebarCategories: z.array(SidebarCategory),
  uncategorizedChannelIds: z.array(IdString),
  directMessages: z.array(DirectConversation),
  userGroupIds: z.array(z.uuid()).max(1000).default([]),
  managedUserGroupIds: z.array(z.uuid()).max(1000).default([]),
  filePolicy: FilePolicy,
  messagePolicy: MessagePolicy,
  integrationSettings: IntegrationSettings,
  teamUserSettings: TeamAndUserSettings,
});
export type Bootstrap = z.infer<typeof Bootstrap>;

/** What a person has set; what others see is their `PresenceStatus`. */
export const Availability = z.enum(["active", "away"]);
export type Availability = z.infer<typeof Availability>;

export const Profile = z.object({
  avatarUrl: z.string().max(512).nullable(),
  title: z.string().trim().max(120),
  phone: z.string().trim().max(40),
  statusText: z.string().trim().max(120),
  statusEmoji: z.string().trim().max(16),
  statusExpiresAt: DateTime.nullable(),
  availability: Availability,
});
export type Profile = z.infer<typeof Profile>;

export const Preferences = z.object({
  messageNotifications: z.boolean(),
  desktopNotifications: z.boolean(),
  notificationSound: z.boolean(),
  notificationPreview: z.boolean(),
  notificationScheduleEnabled: z.boolean(),
  notificationScheduleStart: ClockTime,
  notificationScheduleEnd: ClockTime,
  theme: z.enum(["system", "light", "dark"]),
  messageDensity: z.enum(["comfortable", "compact"]),
  fontSize: z.enum(["small", "medium", "large"]),
  language: z.enum(["ko", "en"]),
  timeZone: z.string().trim().min(1).max(80),
  timeFormat: z.enum(["12h", "24h"]),
  reduceMotion: z.boolean(),
  highContrast: z.boolean(),
  enterToSend: z.boolean(),
  spellcheck: z.boolean(),
  showAvatars: z.boolean(),
  showImagePreviews: z.boolean(),
  openImagesInNewWindow: z.boolean(),
  showLinkPreviews: z.boolean(),
  /** Null follows `joinLeaveMessagesDefault` of the person's team. */
  joinLeaveMessages: z.boolean().nullable(),
  sidebarSort: z.enum(["default", "alphabetical"]),
  showEmail: z.boolean(),
  microphoneId: z.string().max(256),
  speakerId: z.string().max(256),
  cameraId: z.string().max(256),
});
export type Preferences = z.infer<typeof Preferences>;

export const defaultPreferences: Preferences = {
  messageNotifications: true,
  desktopNotifications: true,
  notificationSound: true,
  notificationPreview: true,
  notificationScheduleEnabled: false,
  notificationScheduleStart: "09:00",
  notificationScheduleEnd: "18:00",
  theme: "system",
  messageDensity: "comfortable",
  fontSize: "medium",
  language: "ko",
  timeZone: "Asia/Seoul",
  timeFormat: "12h",
  reduceMotion: false,
  highContrast: false,
  enterToSend: true,
  spellcheck: true,
  showAvatars: true,
  showImagePreviews: true,
  openImagesInNewWindow: false,
  showLinkPreviews: true,
  joinLeaveMessages: null,
  sidebarSort: "default",
  showEmail: true,
  microphoneId: "default",
  speakerId: "default",
  cameraId: "default",
};

export const Me = z.object({ user: User, profile: Profile, preferences: Preferences });
export type Me = z.infer<typeof Me>;

export const ProfileUpdate = z
  .object({
    displayName: User.shape.displayName,
    ...Profile.omit({ avatarUrl: true }).shape,
    ...Preferences.shape,
  })
  .partial()
  .refine(hasAnyField, "At least one profile field is required");
export type ProfileUpdate = z.infer<typeof ProfileUpdate>;

export const AvatarImage = z.object({
  contentType: z.enum(["image/jpeg", "image/png", "image/webp"]),
  dataBase64: z.string().min(4),
});
export type AvatarImage = z.infer<typeof AvatarImage>;

function avatarImageOf(maxCharacters: number) {
  return AvatarImage.extend({ dataBase64: AvatarImage.shape.dataBase64.max(maxCharacters) });
}

export const AvatarUpload = z.object({
  original: avatarImageOf(14_100_000),
  medium: avatarImageOf(400_000),
  small: avatarImageOf(100_000),
});
export type AvatarUpload = z.infer<typeof AvatarUpload>;

export const PresenceStatus = z.enum(["active", "away", "offline"]);
export type PresenceStatus = z.infer<typeof PresenceStatus>;

/** A person or bot account as others see it. */
export const UserProfile = z.object({
  user: MessageAuthor,
  profile: Profile,
  email: z.email().nullable(),
  timeZone: Preferences.shape.timeZone,
  presence: PresenceStatus,
  lastActiveAt: DateTime.nullable(),
  botUsername: z.string().nullable().default(null),
  botCreatedByDisplayName: z.string().nullable().default(null),
});
export type UserProfile = z.infer<typeof UserProfile>;

export const PresenceMap = z.object({ presence: z.record(IdString, PresenceStatus) });
export type PresenceMap = z.infer<typeof PresenceMap>;

/** The ids arrive as one text joined by commas and are read as a list without repeats. */
export const PresenceQuery = z.object({
  userIds: z
    .string()
    .trim()
    .min(1)
    .max(4096)
    .transform((text) => [
      ...new Set(
        text
          .split(",")
          .map((id) => id.trim())
          .filter((id) => id !== ""),
      ),
    ])
    .refine((ids) => ids.length >= 1 && ids.length <= 100, "Between 1 and 100 user ids are required"),
});
export type PresenceQuery = z.infer<typeof PresenceQuery>;

/** Whether the browser is signed in. */
export const SessionState = z.discriminatedUnion("authenticated", [
  z.object({ authenticated: z.literal(false) }),
  z.object({ authenticated: z.literal(true), userId: z.string() }),
]);
export type SessionState = z.infer<typeof SessionState>;

export const Session = z.object({
  id: IdString,
  current: z.boolean(),
  userAgent: z.string().max(512),
  ipAddress: z.string().max(128),
  createdAt: DateTime,
  lastSeenAt: DateTime,
  expiresAt: DateTime,
});
export type Session = z.infer<typeof Session>;

export const SessionList = z.object({ sessions: z.array(Session) });
export type SessionList = z.infer<typeof SessionList>;

export const RevokedSessions = z.object({ revoked: z.int().min(0) });
export type RevokedSessions = z.infer<typeof RevokedSessions>;

/** Asks for the place of one tab among the realtime connections back. */
export const RealtimeReclaimRequest = z.object({ clientInstanceId: IdString });
export type RealtimeReclaimRequest = z.infer<typeof RealtimeReclaimRequest>;

export const RealtimeReclaim = z.object({ reclaimed: z.boolean() });
export type RealtimeReclaim = z.infer<typeof RealtimeReclaim>;

import * as z from "zod";
import { ClockTime, DateTime, hasAnyField } from "./fields";
import { MessageAuthor } from "./messages";
import { User } from "./people";
import { PresenceStatus } from "./presence";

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

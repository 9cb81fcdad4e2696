import * as z from "zod/mini";
import { ClockTime, checked, DateTime, hasAnyField, text, trimmedText } from "./fields";
import { MessageAuthor } from "./messages";
import { User } from "./people";
import { PresenceStatus } from "./presence";

/** What a person has set; what others see is their `PresenceStatus`. */
export const Availability = z.enum(["active", "away"]);
export type Availability = z.infer<typeof Availability>;

export const Profile = z.object({
  avatarUrl: z.nullable(text(0, 512)),
  title: trimmedText(0, 120),
  phone: trimmedText(0, 40),
  statusText: trimmedText(0, 120),
  statusEmoji: trimmedText(0, 16),
  statusExpiresAt: z.nullable(DateTime),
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
  timeZone: trimmedText(1, 80),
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
  joinLeaveMessages: z.nullable(z.boolean()),
  sidebarSort: z.enum(["default", "alphabetical"]),
  showEmail: z.boolean(),
  microphoneId: text(0, 256),
  speakerId: text(0, 256),
  cameraId: text(0, 256),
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

export const ProfileUpdate = checked(
  z.partial(
    z.object({
      displayName: User.shape.displayName,
      ...z.omit(Profile, { avatarUrl: true }).shape,
      ...Preferences.shape,
    }),
  ),
  z.refine(hasAnyField, "At least one profile field is required"),
);
export type ProfileUpdate = z.infer<typeof ProfileUpdate>;

export const AvatarImage = z.object({
  contentType: z.enum(["image/jpeg", "image/png", "image/webp"]),
  dataBase64: checked(z.string(), z.minLength(4)),
});
export type AvatarImage = z.infer<typeof AvatarImage>;

function avatarImageOf(maxCharacters: number) {
  return z.extend(AvatarImage, {
    dataBase64: checked(AvatarImage.shape.dataBase64, z.maxLength(maxCharacters)),
  });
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
  email: z.nullable(z.email()),
  timeZone: Preferences.shape.timeZone,
  presence: PresenceStatus,
  lastActiveAt: z.nullable(DateTime),
  botUsername: z._default(z.nullable(z.string()), null),
  botCreatedByDisplayName: z._default(z.nullable(z.string()), null),
});
export type UserProfile = z.infer<typeof UserProfile>;

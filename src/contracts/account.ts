/*
 * Describes a person's account as Zod schemas, with the types inferred from them so that checks
 * and types stay in step. Profile and the preference fields are the building blocks: Me nests them
 * side by side, while ProfileUpdate flattens them into one partial body. The picture itself
 * travels through AvatarUpload, not through a profile update. UserProfile reuses Profile for other
 * viewers and takes only the time zone from the preferences.
 */
import * as z from "zod/mini";
import { ClockTime, checked, DateTime, hasAnyField, oneOf, text, trimmedText } from "./fields";
import { MessageAuthor } from "./messages";
import { DisplayName, User } from "./people";
import { PresenceStatus } from "./presence";

/** What a person has set; what others see is their `PresenceStatus`. */
export const Availability = oneOf(["active", "away"]);
export type Availability = z.infer<typeof Availability>;

export const maxJobTitleLength = 120;
export const maxPhoneLength = 40;
export const maxStatusTextLength = 120;

/**
 * The nullable fields must still be present, as null is a value and not an omission. The texts
 * have a minimum of 0, so an empty string stands for a blank one.
 */
export const Profile = z.object({
  avatarUrl: z.nullable(text(0, 512)),
  title: trimmedText(0, maxJobTitleLength),
  phone: trimmedText(0, maxPhoneLength),
  statusText: trimmedText(0, maxStatusTextLength),
  statusEmoji: trimmedText(0, 16),
  statusExpiresAt: z.nullable(DateTime),
  availability: Availability,
});
export type Profile = z.infer<typeof Profile>;

const TimeZone = trimmedText(1, 80);

/**
 * A plain object of schemas, not a z.object, so that Preferences and ProfileUpdate can both be
 * built from it. A field added here becomes required in Preferences and optional in an update.
 */
const preferenceFields = {
  messageNotifications: z.boolean(),
  desktopNotifications: z.boolean(),
  notificationSound: z.boolean(),
  notificationPreview: z.boolean(),
  notificationScheduleEnabled: z.boolean(),
  notificationScheduleStart: ClockTime,
  notificationScheduleEnd: ClockTime,
  theme: oneOf(["system", "light", "dark"]),
  messageDensity: oneOf(["comfortable", "compact"]),
  fontSize: oneOf(["small", "medium", "large"]),
  language: oneOf(["ko", "en"]),
  timeZone: TimeZone,
  timeFormat: oneOf(["12h", "24h"]),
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
  sidebarSort: oneOf(["default", "alphabetical"]),
  showEmail: z.boolean(),
  microphoneId: text(0, 256),
  speakerId: text(0, 256),
  cameraId: text(0, 256),
};

export const Preferences = z.object(preferenceFields);
export type Preferences = z.infer<typeof Preferences>;

/**
 * Parsing does not fill gaps from these values. The type annotation makes compilation fail when a
 * new preference has no default here.
 */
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

/**
 * Omitted keys stay absent, and a null such as in joinLeaveMessages is a real new value. Since
 * z.partial would accept an empty object, the refinement asks for at least one field.
 */
export const ProfileUpdate = checked(
  z.partial(
    z.extend(z.extend(z.omit(Profile, { avatarUrl: true }), { displayName: DisplayName }), preferenceFields),
  ),
  z.refine(hasAnyField, "At least one profile field is required"),
);
export type ProfileUpdate = z.infer<typeof ProfileUpdate>;

export const AvatarImage = z.object({
  contentType: oneOf(["image/jpeg", "image/png", "image/webp"]),
  dataBase64: checked(z.string(), z.minLength(4)),
});
export type AvatarImage = z.infer<typeof AvatarImage>;

// @__NO_SIDE_EFFECTS__
function avatarImageOf(maxCharacters: number) {
  // Replaces only dataBase64 and keeps the allowed content types. The limit counts Base64
  // characters, four for three bytes, so 400,000 characters hold about 300,000 bytes of image.
  return z.extend(AvatarImage, { dataBase64: text(4, maxCharacters) });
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
  timeZone: TimeZone,
  presence: PresenceStatus,
  lastActiveAt: z.nullable(DateTime),
  botUsername: z._default(z.nullable(z.string()), null),
  botCreatedByDisplayName: z._default(z.nullable(z.string()), null),
});
export type UserProfile = z.infer<typeof UserProfile>;

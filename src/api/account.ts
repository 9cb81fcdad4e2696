import { Me, type ProfileUpdate, UserProfile } from "../contracts/account";
import { shellReportsPresence } from "./desktop-presence";
import { del, encodeImage, get, patch, post, url } from "./request";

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

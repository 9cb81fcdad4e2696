import {
  defaultPreferences,
  type Me,
  type Preferences,
  type Profile,
  type ProfileUpdate,
} from "../../contracts/account";
import { findChanges } from "../../lib/find-changes";
import { keysOf } from "../../lib/keys-of";
import { computeStatusExpiry, getStatusEnd, type StatusExpiry } from "../custom-status/custom-status";

/** What stands in the settings' fields until it is saved. */
export interface MyPageForm {
  displayName: string;
  profile: Profile;
  preferences: Preferences;
  expiry: StatusExpiry;
}

const emptyProfile: Profile = {
  avatarUrl: null,
  title: "",
  phone: "",
  statusText: "",
  statusEmoji: "",
  statusExpiresAt: null,
  availability: "active",
};

/** The fields as the record has them; without a record, what a new account begins with. */
export function createMyPageForm(me: Me | undefined): MyPageForm {
  const profile = me?.profile ?? emptyProfile;
  return {
    displayName: me?.user.displayName ?? "",
    profile,
    preferences: me?.preferences ?? defaultPreferences,
    expiry: getStatusEnd(profile) === null ? "never" : "existing",
  };
}

/** The fields once there is a newer record: what the person has changed since the stored ones stays. */
export function refreshMyPageForm(form: MyPageForm, stored: MyPageForm, me: Me): MyPageForm {
  const now = createMyPageForm(me);
  return {
    ...now,
    ...findChanges(stored, form),
    profile: { ...now.profile, ...findChanges(stored.profile, form.profile) },
    preferences: { ...now.preferences, ...findChanges(stored.preferences, form.preferences) },
  };
}

/** What the person has changed and nothing else: on another device they may have saved other fields meanwhile. */
export function buildProfileUpdate(form: MyPageForm, stored: MyPageForm): ProfileUpdate {
  const { avatarUrl: _, ...texts } = findChanges(stored.profile, form.profile);
  const isNewStatus = form.expiry !== stored.expiry || texts.statusText !== undefined;
  return {
    ...texts,
    ...findChanges(stored.preferences, form.preferences),
    ...(form.displayName !== stored.displayName && { displayName: form.displayName.trim() }),
    ...(isNewStatus && { statusExpiresAt: computeStatusExpiry(form.expiry, getStatusEnd(form.profile)) }),
  };
}

/** Whether the person has changed something that is not saved yet. */
export function isMyPageFormChanged(form: MyPageForm, stored: MyPageForm): boolean {
  return keysOf(buildProfileUpdate(form, stored)).length > 0;
}

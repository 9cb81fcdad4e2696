import {
  defaultPreferences,
  type Me,
  type Preferences,
  type Profile,
  type ProfileUpdate,
} from "../../contracts/account";
import { computeStatusExpiry, type StatusExpiry } from "../custom-status/custom-status";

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
    expiry: profile.statusExpiresAt === null ? "never" : "existing",
  };
}

/** All fields as they are saved now. */
export function buildProfileUpdate({ displayName, profile, preferences, expiry }: MyPageForm): ProfileUpdate {
  const { avatarUrl: _, ...texts } = profile;
  return {
    ...texts,
    ...preferences,
    displayName: displayName.trim(),
    statusExpiresAt: computeStatusExpiry(expiry, profile.statusExpiresAt),
  };
}

import { expect, it } from "vitest";
import { defaultPreferences, type Me, ProfileUpdate } from "../../contracts/account";
import { buildProfileUpdate, createMyPageForm, isMyPageFormChanged, refreshMyPageForm } from "./my-page-form";

const statusExpiresAt = "2026-03-02T02:00:00.000Z";
const me: Me = {
  user: {
    id: "user",
    organizationId: "team",
    displayName: "김서연",
    email: "seoyeon@pellora.example",
    status: "active",
  },
  profile: {
    avatarUrl: "/picture",
    title: "",
    phone: "",
    statusText: "회의 중",
    statusEmoji: "",
    statusExpiresAt,
    availability: "away",
  },
  preferences: { ...defaultPreferences, openImagesInNewWindow: true, timeZone: "Asia/Kathmandu" },
};

it("saves every field, and leaves the time at which a status ends as it was", () => {
  const update = buildProfileUpdate({ ...createMyPageForm(me), displayName: " 김서연 " });
  expect(update).toEqual({
    ...me.preferences,
    displayName: "김서연",
    title: "",
    phone: "",
    statusText: "회의 중",
    statusEmoji: "",
    statusExpiresAt,
    availability: "away",
  });
  expect(ProfileUpdate.parse(update)).toEqual(update);
});

it("keeps what has been changed when the record comes anew, as after a new picture", () => {
  const stored = createMyPageForm(me);
  const form = {
    ...stored,
    displayName: "서연",
    profile: { ...stored.profile, title: "디자이너" },
    preferences: { ...stored.preferences, theme: "dark" as const },
  };
  const newer = { ...me, profile: { ...me.profile, avatarUrl: "/new", phone: "010" } };
  const refreshed = refreshMyPageForm(form, stored, newer);
  expect(refreshed).toMatchObject({
    displayName: "서연",
    profile: { avatarUrl: "/new", phone: "010", title: "디자이너" },
    preferences: { theme: "dark" },
  });
  expect(
    [refreshed, createMyPageForm(newer)].map((one) => isMyPageFormChanged(one, createMyPageForm(newer))),
  ).toEqual([true, false]);
});

import { expect, it } from "vitest";
import { defaultPreferences, type Me, ProfileUpdate } from "../../contracts/account";
import { buildProfileUpdate, createMyPageForm } from "./my-page-form";

it("saves every field, and leaves the time at which a status ends as it was", () => {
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

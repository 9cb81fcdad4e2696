/*
 * Tests how the settings form is built from the account record, reduced to an update, and brought
 * up to date with a newer record. `stored` is the untouched form and serves as the baseline: what
 * differs from it counts as changed by the person. The clock is faked because the end of a status
 * is judged against the present.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { defaultPreferences, type Me, ProfileUpdate } from "../../contracts/account";
import { buildProfileUpdate, createMyPageForm, isMyPageFormChanged, refreshMyPageForm } from "./my-page-form";

/**
 * One hour after the faked time, so the status is still running unless a test moves the clock.
 */
const statusExpiresAt = "2026-03-02T02:00:00.000Z";
beforeEach(() => {
  vi.useFakeTimers({ now: Date.parse("2026-03-02T01:00:00Z") });
});
afterEach(() => {
  vi.useRealTimers();
});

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

it("saves what was changed here, and leaves the rest to other devices", () => {
  const stored = createMyPageForm(me);
  const { profile, preferences } = stored;
  // Builds the update for one change, and checks that the contract's schema accepts it and leaves
  // it as it is.
  const sent = (change: Partial<typeof stored>) => {
    const update = buildProfileUpdate({ ...stored, ...change }, stored);
    expect(ProfileUpdate.parse(update)).toEqual(update);
    return update;
  };
  // The name is trimmed before it is sent.
  expect(sent({ displayName: " 서연 " })).toEqual({ displayName: "서연" });
  expect(sent({ preferences: { ...preferences, fontSize: "large" } })).toEqual({ fontSize: "large" });
  expect(sent({ expiry: "never" })).toEqual({ statusExpiresAt: null });
  // A new text takes the end along, although the end itself wasn't changed.
  expect(sent({ profile: { ...profile, statusText: "점심" } })).toEqual({
    statusText: "점심",
    statusExpiresAt,
  });
});

it("gives a new status no end that is over", () => {
  // One hour past the end of the status, so the new text is sent with null and not with the old
  // end.
  vi.setSystemTime("2026-03-02T03:00:00Z");
  const stored = createMyPageForm(me);
  const profile = { ...stored.profile, statusText: "점심" };
  expect(buildProfileUpdate({ ...stored, profile }, stored)).toEqual({
    statusText: "점심",
    statusExpiresAt: null,
  });
});

it("keeps what has been changed when the record comes anew, as after a new picture", () => {
  const stored = createMyPageForm(me);
  const form = {
    ...stored,
    displayName: "서연",
    profile: { ...stored.profile, title: "디자이너" },
    preferences: { ...stored.preferences, theme: "dark" as const },
  };
  // The newer record differs in picture and phone, which the form hasn't touched, so both come
  // through. Name, title and theme were edited and stay.
  const newer = { ...me, profile: { ...me.profile, avatarUrl: "/new", phone: "010" } };
  const refreshed = refreshMyPageForm(form, stored, newer);
  expect(refreshed).toMatchObject({
    displayName: "서연",
    profile: { avatarUrl: "/new", phone: "010", title: "디자이너" },
    preferences: { theme: "dark" },
  });
  // Against the newer record the edits still count as changes, while a second form built from that
  // same record doesn't, so forms are compared by content and not by identity.
  expect(
    [refreshed, createMyPageForm(newer)].map((one) => isMyPageFormChanged(one, createMyPageForm(newer))),
  ).toEqual([true, false]);
});

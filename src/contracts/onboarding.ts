/*
 * Describes the data for a team's onboarding channel: its welcome text, the people who may publish
 * there and those who could be added. One user shape is the base, and the publisher and candidate
 * shapes extend it with a single field each. The settings record carries the current state, while
 * two small request records change it, one for the welcome text and one for adding a publisher by
 * user id.
 */
import * as z from "zod/mini";
import { IdString, list, oneOf, shownName, text, trimmedText } from "./fields";
import { DisplayName } from "./people";

export const OnboardingUser = z.object({
  userId: IdString,
  displayName: shownName(DisplayName),
  email: z.email(),
});
export type OnboardingUser = z.infer<typeof OnboardingUser>;

/**
 * `access` tells a publisher who was named as such from one who has the right through the system
 * admin role.
 */
export const OnboardingPublisher = z.extend(OnboardingUser, {
  access: oneOf(["explicit", "system_admin"]),
});
export type OnboardingPublisher = z.infer<typeof OnboardingPublisher>;

/**
 * A candidate is not necessarily someone who can still be added: `eligibility` also covers people
 * who already publish or are system admins, so check it before offering the choice.
 */
export const PublisherCandidate = z.extend(OnboardingUser, {
  eligibility: oneOf(["available", "already_publisher", "system_admin"]),
});
export type PublisherCandidate = z.infer<typeof PublisherCandidate>;

/**
 * Both limits are shared by the settings and the update request, so a welcome text that was
 * accepted on saving also fits when it is read back.
 */
export const maxWelcomeTitleLength = 120;
export const maxWelcomeLength = 1000;

export const OnboardingSettings = z.object({
  organizationId: IdString,
  channelId: IdString,
  welcomeTitle: trimmedText(1, maxWelcomeTitleLength),
  welcomeDescription: text(0, maxWelcomeLength),
  canPublish: z.boolean(),
  canManage: z.boolean(),
  publishers: list(OnboardingPublisher, 0, 5000),
  availableUsers: list(OnboardingUser, 0, 50),
});
export type OnboardingSettings = z.infer<typeof OnboardingSettings>;

export const PublisherCandidateList = z.object({ candidates: list(PublisherCandidate, 0, 50) });
export type PublisherCandidateList = z.infer<typeof PublisherCandidateList>;

export const AddOnboardingPublisherRequest = z.object({ userId: IdString });
export type AddOnboardingPublisherRequest = z.infer<typeof AddOnboardingPublisherRequest>;

/**
 * The title needs at least one character after trimming, while the description may be empty, which
 * is how it is cleared.
 */
export const UpdateOnboardingSettingsRequest = z.object({
  welcomeTitle: trimmedText(1, maxWelcomeTitleLength),
  welcomeDescription: trimmedText(0, maxWelcomeLength),
});
export type UpdateOnboardingSettingsRequest = z.infer<typeof UpdateOnboardingSettingsRequest>;

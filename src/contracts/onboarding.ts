import * as z from "zod";
import { IdString } from "./fields";
import { User } from "./people";

export const OnboardingUser = z.object({
  userId: IdString,
  displayName: User.shape.displayName,
  email: z.email(),
});
export type OnboardingUser = z.infer<typeof OnboardingUser>;

export const OnboardingPublisher = OnboardingUser.extend({
  access: z.enum(["explicit", "system_admin"]),
});
export type OnboardingPublisher = z.infer<typeof OnboardingPublisher>;

export const PublisherCandidate = OnboardingUser.extend({
  eligibility: z.enum(["available", "already_publisher", "system_admin"]),
});
export type PublisherCandidate = z.infer<typeof PublisherCandidate>;

export const OnboardingSettings = z.object({
  organizationId: IdString,
  channelId: IdString,
  welcomeTitle: z.string().trim().min(1).max(120),
  welcomeDescription: z.string().max(1000),
  canPublish: z.boolean(),
  canManage: z.boolean(),
  publishers: z.array(OnboardingPublisher).max(5000),
  availableUsers: z.array(OnboardingUser).max(50),
});
export type OnboardingSettings = z.infer<typeof OnboardingSettings>;

export const PublisherCandidateList = z.object({ candidates: z.array(PublisherCandidate).max(50) });
export type PublisherCandidateList = z.infer<typeof PublisherCandidateList>;

export const AddOnboardingPublisherRequest = z.object({ userId: IdString });
export type AddOnboardingPublisherRequest = z.infer<typeof AddOnboardingPublisherRequest>;

export const UpdateOnboardingSettingsRequest = z.object({
  welcomeTitle: z.string().trim().min(1).max(120),
  welcomeDescription: z.string().trim().max(1000),
});
export type UpdateOnboardingSettingsRequest = z.infer<typeof UpdateOnboardingSettingsRequest>;

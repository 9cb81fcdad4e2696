/*
 * Reads and changes the onboarding settings and finds candidates for publishers. Each change
 * answers with `OnboardingSettings` again, so its answer can replace what was loaded before.
 */
import {
  OnboardingSettings,
  PublisherCandidateList,
  type UpdateOnboardingSettingsRequest,
} from "../contracts/onboarding";
import { del, get, patch, post, url } from "./request";

export const getOnboardingSettings = () => get(OnboardingSettings, "/api/v1/onboarding");

export const updateOnboardingSettings = (texts: UpdateOnboardingSettingsRequest) =>
  patch(OnboardingSettings, "/api/v1/onboarding", texts);

export const listOnboardingPublisherCandidates = async (search: string, signal?: AbortSignal) => {
  // The text goes out as typed, untrimmed, and 20 candidates at most are asked for.
  const query = { q: search, limit: 20 };
  const path = "/api/v1/onboarding/publisher-candidates";
  return (await get(PublisherCandidateList, path, { query, signal })).candidates;
};

export const addOnboardingPublisher = (userId: string) =>
  post(OnboardingSettings, "/api/v1/onboarding/publishers", { userId });

export const removeOnboardingPublisher = (userId: string) =>
  del(OnboardingSettings, url`/api/v1/onboarding/publishers/${userId}`);

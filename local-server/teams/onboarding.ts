/*
 * Serves the settings of the onboarding team and decides who may post in its welcome channel. That
 * right comes either from the system_admin role or from an id in the stored set of publishers. The
 * state belongs to the company and is changed in place, and the routes that change it answer with
 * the whole settings anew. Adding or removing a publisher also sends that user an event.
 */
import {
  AddOnboardingPublisherRequest,
  type OnboardingPublisher,
  OnboardingSettings,
  type PublisherCandidate,
  PublisherCandidateList,
  UpdateOnboardingSettingsRequest,
} from "../../src/contracts/onboarding";
import { CandidateSearchQuery } from "../../src/contracts/teams";
import type { Company, TeamUser } from "../core/company";
import { contains } from "../core/lists";
import { ownState } from "../core/own-state";
import { adminRoute, type Call, type Route, route } from "../core/route";

/** The team in which people begin, and who may post there. */
export const onboardingOf = ownState((_: Company) => ({
  organizationId: "onboarding",
  channelId: "welcome",
  welcomeTitle: "Pellora에 오신 것을 환영합니다",
  welcomeDescription: "",
  publisherIds: new Set<string>(),
}));

/** Whether a user of the onboarding team may write there. */
export function publishes(company: Company, user: TeamUser): boolean {
  // The role is enough by itself, so deleting an administrator's id from the set does not take the
  // right away.
  return user.role === "system_admin" || onboardingOf(company).publisherIds.has(user.id);
}

/** Has a person's clients ask anew whether they may write there. */
function tellOfRight(company: Company, user: TeamUser): void {
  const { channelId } = onboardingOf(company);
  company.tell(user, { type: "channel.access.changed", channelId, action: "refresh" });
}

function answerOnboarding(call: Call): Response {
  const { company, user } = call;
  const onboarding = onboardingOf(company);
  // Worked out from the team's users at each call: administrators appear without being in the set,
  // and an id in the set that belongs to nobody in this team does not appear.
  const publishers = company.usersOf(onboarding.organizationId).filter((one) => publishes(company, one));
  return call.answer(OnboardingSettings, {
    ...onboarding,
    canPublish: publishes(company, user),
    canManage: user.role === "system_admin",
    publishers: publishers.map(
      ({ id, role }): OnboardingPublisher => ({
        ...toCandidate(company, id),
        access: role === "system_admin" ? role : "explicit",
      }),
    ),
    availableUsers: [],
  });
}

/**
 * Keeps the id of the user in this team, but takes name and email from the person, who is the same
 * in every team.
 */
function toCandidate(company: Company, userId: string) {
  const { displayName, email } = company.person(company.user(userId).accountId);
  return { userId, displayName, email };
}

export const onboardingRoutes: readonly Route[] = [
  route("GET", "/onboarding", answerOnboarding),
  adminRoute("PATCH", "/onboarding", async (call) => {
    // Fields that the body leaves out keep their present values. If reading the body throws,
    // nothing has been assigned yet.
    Object.assign(onboardingOf(call.company), await call.body(UpdateOnboardingSettingsRequest));
    return answerOnboarding(call);
  }),
  adminRoute("GET", "/onboarding/publisher-candidates", (call) => {
    const { company } = call;
    const { organizationId, publisherIds } = onboardingOf(company);
    const { q, limit } = call.query(CandidateSearchQuery);
    // The role is asked first, so an administrator whose id is also in the set shows as
    // system_admin and not as already_publisher.
    const eligibilityOf = ({ id, role }: TeamUser): PublisherCandidate["eligibility"] => {
      if (role === "system_admin") return role;
      return publisherIds.has(id) ? "already_publisher" : "available";
    };
    // People who publish already stay in the list, and their eligibility tells them apart. The
    // limit applies after the search, so it counts matches only.
    const candidates = company
      .usersOf(organizationId)
      .map((user) => ({ ...toCandidate(company, user.id), eligibility: eligibilityOf(user) }))
      .filter(({ displayName, email }) => contains(`${displayName} ${email}`, q));
    return call.answer(PublisherCandidateList, { candidates: candidates.slice(0, limit) });
  }),
  adminRoute("POST", "/onboarding/publishers", async (call) => {
    const publisher = call.company.user((await call.body(AddOnboardingPublisherRequest)).userId);
    // Adding the same publisher twice leaves one entry in the set, though the event goes out
    // again.
    onboardingOf(call.company).publisherIds.add(publisher.id);
    tellOfRight(call.company, publisher);
    return answerOnboarding(call);
  }),
  adminRoute("DELETE", "/onboarding/publishers/:userId", (call) => {
    const publisher = call.company.user(call.param("userId"));
    // Deleting an id that is not in the set changes nothing, and the answer is the same.
    onboardingOf(call.company).publisherIds.delete(publisher.id);
    tellOfRight(call.company, publisher);
    return answerOnboarding(call);
  }),
];

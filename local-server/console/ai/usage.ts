/*
 * Produces the AI usage report from made-up figures. The figures are generated per company by
 * usageOf and kept sorted by total tokens; a request filters them by name or email, adds up the
 * matches and returns one slice. The cost is estimated from two token prices after setting aside
 * the part that has none.
 */
import { type AiUsageCounters, AiUsageQuery, AiUsageReport } from "../../../src/contracts/console/ai";
import type { Company } from "../../core/company";
import { contains } from "../../core/lists";
import { ownState } from "../../core/own-state";
import { adminRoute, type Route } from "../../core/route";
import { Chance } from "../../seed/chance";

/** Microdollars for a token that comes in, and for one that goes out. */
const prices = { input: 0.25, output: 2 };
/** The part that went to the company's own servers, for which there is no price. */
const unpricedPart = 0.08;

type UserUsage = AiUsageReport["users"][number];

/** What each person has used in the last 30 days, the most first. */
const usageOf = ownState((company: Company): UserUsage[] => {
  const chance = new Chance(105);
  const count = (low: number, high: number) => Math.round(chance.between(low, high));
  return [...company.people.values()]
    .filter(({ kind }) => kind === "human")
    .slice(0, 120)
    .map(({ accountId, displayName, email }) => {
      // The figures build on each other to stay plausible: 100 requests lead to between 100 and
      // 200 provider calls, and 150 calls at 2,000 input tokens each make 300,000. Cached tokens
      // are a share of the input of at most 40 percent, so they are not added to the total again.
      const requests = count(1, 400);
      const providerCalls = requests + count(0, requests);
      const inputTokens = providerCalls * count(800, 6000);
      const outputTokens = providerCalls * count(100, 900);
      return {
        accountId,
        displayName,
        email,
        requests,
        providerCalls,
        inputTokens,
        outputTokens,
        cachedInputTokens: Math.round(inputTokens * chance.between(0, 0.4)),
        totalTokens: inputTokens + outputTokens,
        failedCalls: count(0, 4),
      };
    })
    .sort((one, other) => other.totalTokens - one.totalTokens);
});

function addUp(users: readonly UserUsage[]): AiUsageReport["totals"] {
  // Starting from 0 makes a search without matches report zeros.
  const sum = (counter: keyof AiUsageCounters) => users.reduce((total, user) => total + user[counter], 0);
  const inputTokens = sum("inputTokens");
  const outputTokens = sum("outputTokens");
  const totalTokens = inputTokens + outputTokens;
  // For 1,000,000 input and 100,000 output tokens the total is 1,100,000, of which 88,000 are
  // unpriced and 1,012,000 priced. The cost is (250,000 + 200,000) * 0.92 = 414,000 microdollars,
  // or 0.414 dollars. Priced tokens are found by subtraction, so both parts always add up to the
  // total despite rounding.
  const unpricedTokens = Math.round(totalTokens * unpricedPart);
  return {
    requests: sum("requests"),
    providerCalls: sum("providerCalls"),
    inputTokens,
    outputTokens,
    cachedInputTokens: sum("cachedInputTokens"),
    totalTokens,
    failedCalls: sum("failedCalls"),
    costEstimate: {
      currency: "USD",
      microusd: Math.round((inputTokens * prices.input + outputTokens * prices.output) * (1 - unpricedPart)),
      pricedTokens: totalTokens - unpricedTokens,
      unpricedTokens,
    },
  };
}

export const usageRoutes: readonly Route[] = [
  adminRoute("GET", "/admin/local-ai/usage", (call) => {
    const { from, to, q = "", limit, offset } = call.query(AiUsageQuery);
    // Totals and totalUsers cover everyone who matches, not just the slice that is returned, so
    // they stay the same while paging.
    const users = usageOf(call.company).filter((user) => contains(`${user.displayName}\n${user.email}`, q));
    return call.answer(AiUsageReport, {
      from,
      to,
      totals: addUp(users),
      users: users.slice(offset, offset + limit),
      totalUsers: users.length,
    });
  }),
];

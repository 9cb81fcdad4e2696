import type { Company } from "../core/company";
import { bots, colleagues, founded, people } from "../seed/people";
import { branding } from "../site/branding";
import { addTeam } from "./team";

const everybody = [...people, ...bots, ...colleagues].map(({ key }) => key);

function addUsers(company: Company, teamId: string, keys: readonly string[]): void {
  // The first team's ids are short, because the development sign-in and the portraits name them.
  const suffix = teamId === "haeon" ? "" : `-${teamId}`;
  for (const key of keys) {
    const id = `${bots.some((bot) => bot.key === key) ? "bot" : "user"}-${key}${suffix}`;
    const role = key === "seoyeon" ? "system_admin" : key === "soyul" ? "workspace_admin" : "member";
    company.users.set(id, { id, accountId: `account-${key}`, teamId, role, joinedAt: founded });
  }
}

export function seedTeams(company: Company): void {
  addTeam(company, { id: "haeon", name: "해온" });
  addUsers(company, "haeon", everybody);
  // It says that it has a logo, and has none: what a client does then is worth seeing.
  addTeam(company, { id: "global", name: "Haeon Global", logoUpdatedAt: founded });
  addUsers(company, "global", ["alexandra", "seoyeon", "minjun", "emily", "daniel", "bjorn"]);
  addTeam(company, { id: "labs", name: "해온 연구소" });
  addUsers(company, "labs", ["minjun", "seoyeon", "jaeyun", "daniel", "ian"]);
  const { onboardingName } = branding.of(company);
  addTeam(company, { id: "onboarding", name: onboardingName, kind: "onboarding" });
  addUsers(company, "onboarding", [...people.map(({ key }) => key), "newcomer1", "newcomer2"]);
}

/*
 * Fills a company with accounts, from the seed lists and the newcomers here, and then with mention
 * groups. Accounts and group members are tied together only by the pattern account-<key>. Nothing
 * here checks that a group's key has an account, so a renamed key must be changed in both places.
 */
import type { Company } from "../core/company";
import { drawAvatar } from "../seed/avatars";
import { bots, colleagues, people } from "../seed/people";
import { type Group, groupsIn, newGroup } from "./groups";
import { addPerson } from "./people";

const newcomers = { newcomer1: "새봄", newcomer2: "하루" };

/**
 * By mention name: the shown name, then the members' keys parted by single spaces. The first key
 * becomes the manager, so release-team has seoyeon as manager and five members.
 */
const groups = {
  "release-team": ["출시 담당", "seoyeon minjun jihun sua taeyun doyun"],
  designers: ["디자이너", "haeun eunbyeol dain"],
  oncall: ["온콜", "doyun taeyun minjun"],
  translators: ["번역 담당", "emily chaewon"],
  workshop2025: ["2025 워크숍 준비", "seoyeon sua"],
} as const;

/**
 * By mention name. A group without an entry, such as designers, keeps the default of newGroup.
 */
const quotas: Partial<Record<string, Group["aiUsageQuota"]>> = {
  "release-team": { mode: "tokens", dailyLimit: 500_000, priority: 20 },
  oncall: { mode: "unlimited", dailyLimit: null, priority: 100 },
  workshop2025: { mode: "requests", dailyLimit: 50, priority: 5 },
};

export function seedPeople(company: Company): void {
  const add = (key: string, displayName: string, more: Partial<Parameters<typeof addPerson>[1]> = {}) =>
    addPerson(company, {
      accountId: `account-${key}`,
      displayName,
      email: `${key}@haeon.example`,
      ...more,
    });
  [...people, ...colleagues].forEach(({ key, name, title, presence, status, hasLeft }, index) => {
    const person = add(key, name, {
      status: hasLeft ? "disabled" : "active",
      lastActiveAt: company.startedAt,
      restingPresence: presence,
    });
    // Merged in afterwards, because a profile passed to add would replace the default one whole.
    Object.assign(person.profile, { title, statusEmoji: status?.[0] ?? "", statusText: status?.[1] ?? "" });
    // Indexes 4, 9, 14 and so on stay without a picture. Steps added below this line would skip
    // those people too.
    if (index % 5 === 4) return;
    const portrait = drawAvatar(index);
    person.avatar = { original: portrait, medium: portrait, small: portrait };
    person.profile.avatarUrl = `/api/v1/users/user-${key}/avatar`;
  });
  for (const { key, name } of bots) add(key, name, { kind: "bot", restingPresence: "active" });
  for (const [key, name] of Object.entries(newcomers)) add(key, name);

  for (const [mentionName, [name, keys]] of Object.entries(groups)) {
    // Spreading undefined adds no key, so a missing quota leaves the default in place.
    const group = newGroup(company, {
      name,
      mentionName,
      ...(quotas[mentionName] && { aiUsageQuota: quotas[mentionName] }),
      archivedAt: mentionName === "workshop2025" ? company.startedAt : null,
    });
    keys.split(" ").forEach((key, index) => {
      const role = index === 0 ? "manager" : "member";
      group.members.set(`account-${key}`, { role, addedAt: company.startedAt });
    });
    groupsIn(company).push(group);
  }
}

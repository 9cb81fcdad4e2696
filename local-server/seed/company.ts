import { defaultPreferences } from "../../src/contracts/account";
import { type ChannelState, Company, type Seat, type Team } from "../state/company";
import { addMessage } from "../state/messages";
import { toAuthor } from "../state/people";
import { people } from "./people";

const founded = "2024-03-04T00:00:00.000Z";

export function newSeat(joinedAt: string): Seat {
  return {
    role: "member",
    joinedAt,
    favorite: false,
    muted: false,
    notificationLevel: "all",
    readSequence: 0,
    hidden: false,
  };
}

function addPeople(company: Company): void {
  for (const { key, name, title, presence, status, availability, account } of people) {
    company.people.set(`account-${key}`, {
      accountId: `account-${key}`,
      kind: "human",
      username: key,
      displayName: name,
      email: `${key}@haeon.example`,
      status: account ?? "active",
      profile: {
        avatarUrl: null,
        title,
        phone: "",
        statusEmoji: status?.[0] ?? "",
        statusText: status?.[1] ?? "",
        statusExpiresAt: null,
        availability: availability ?? "active",
      },
      preferences: { ...defaultPreferences },
      lastActiveAt: founded,
      restingPresence: presence,
      savedMessageIds: new Set(),
    });
  }
}

function addTeam(
  company: Company,
  team: Pick<Team, "id" | "name" | "slug" | "kind">,
  members: string[],
): void {
  company.teams.set(team.id, { ...team, logoUpdatedAt: null, invitationPolicy: "everyone" });
  for (const key of members) {
    const id = team.id === "team-haeon" ? `user-${key}` : `user-${key}-${team.slug}`;
    company.users.set(id, {
      id,
      accountId: `account-${key}`,
      teamId: team.id,
      role: key === "seoyeon" ? "system_admin" : "member",
      joinedAt: founded,
      categories: [],
    });
  }
}

function addChannel(
  company: Company,
  channel: Pick<ChannelState, "id" | "name" | "displayName">,
): ChannelState {
  const state: ChannelState = {
    kind: "channel",
    teamId: "team-haeon",
    visibility: "public",
    purpose: "",
    header: "",
    postingPolicy: "everyone",
    archivedAt: null,
    createdAt: founded,
    seats: new Map(company.usersOf("team-haeon").map(({ id }) => [id, newSeat(founded)])),
    messages: [],
    lastSequence: 0,
    pins: [],
    notices: [],
    ...channel,
  };
  company.conversations.set(state.id, state);
  return state;
}

/** A company as it might look on a working day. */
export function seedCompany(): Company {
  const company = new Company();
  addPeople(company);
  const everybody = people.map(({ key }) => key);
  addTeam(company, { id: "team-haeon", name: "해온", slug: "haeon", kind: "team" }, everybody);
  const general = addChannel(company, { id: "general", name: "general", displayName: "전체" });
  for (const [key, text] of [
    ["soyul", "좋은 아침입니다! 오늘 전사 회의는 오후 2시입니다."],
    ["jihun", "넵, 자료 올려 두겠습니다."],
    ["haeun", "새 시안은 회의 때 같이 보여 드릴게요 🎨"],
  ] as const) {
    addMessage(company, general, toAuthor(company, `user-${key}`), { text });
  }
  return company;
}

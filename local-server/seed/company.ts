import { Company, newSeat, newTeamUser } from "../state/company";
import { addChannel } from "../state/conversations";
import { addMessage } from "../state/messages";
import { addPerson, toAuthor } from "../state/people";
import { people } from "./people";

const founded = "2024-03-04T00:00:00.000Z";

/** A company as it might look on a working day. */
export function seedCompany(): Company {
  const company = new Company();
  company.teams.set("haeon", {
    id: "haeon",
    name: "해온",
    slug: "haeon",
    kind: "team",
    logo: null,
    logoUpdatedAt: null,
    invitationPolicy: "everyone",
  });
  for (const { key, name, title, presence, account = "active" } of people) {
    const accountId = `account-${key}`;
    const person = addPerson(company, {
      accountId,
      displayName: name,
      email: `${key}@haeon.example`,
      password: "",
      status: account,
      restingPresence: presence,
    });
    person.profile.title = title;
    company.users.set(
      `user-${key}`,
      newTeamUser({
        id: `user-${key}`,
        accountId,
        teamId: "haeon",
        role: key === "seoyeon" ? "system_admin" : "member",
        joinedAt: founded,
      }),
    );
  }
  const general = addChannel(company, {
    id: "general",
    teamId: "haeon",
    name: "general",
    displayName: "전체",
  });
  for (const { id } of company.usersOf("haeon")) general.seats.set(id, newSeat(founded));
  for (const [key, text] of [
    ["soyul", "좋은 아침입니다! 오늘 전사 회의는 오후 2시입니다."],
    ["jihun", "넵, 자료 올려 두겠습니다."],
    ["haeun", "새 시안은 회의 때 같이 보여 드릴게요 🎨"],
  ] as const) {
    addMessage(company, general, toAuthor(company, `user-${key}`), { text });
  }
  return company;
}

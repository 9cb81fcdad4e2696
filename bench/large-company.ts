/*
 * Fills the sample company with people, channels, direct messages, teams and mails, so that the
 * same measurements can be repeated at a large size. It changes the running server's company in
 * place, and nothing here takes that back, so figures for the small company must be taken first.
 * People come before the rest, because channels and direct messages draw their members from them.
 * The viewer has to exist already and have a mailbox.
 */
import { addChannel } from "../local-server/conversation/channels";
import { newSeat } from "../local-server/conversation/conversation";
import { openDirect } from "../local-server/conversation/direct-messages";
import { addMessage } from "../local-server/conversation/message";
import { mailboxOf } from "../local-server/mail/mailbox";
import { createMail } from "../local-server/mail/new-mail";
import { addPerson, toAuthor } from "../local-server/people/people";
import type { LocalServer } from "../local-server/server";
import { addTeam } from "../local-server/teams/team";
import { viewer } from "./long-channel";

/**
 * For people, teams and mails these are totals, as their loops start from what the company has
 * already; channels and direct messages are added in full on top of the existing ones.
 */
const counts = { people: 5000, channels: 600, directMessages: 300, teams: 20, mails: 2000 };
const membersOfChannel = 20;

/** Lets the company grow to thousands, of whom the viewer shares half the channels and writes to hundreds. */
export function growCompany({ company }: LocalServer): void {
  const reader = company.userNamed("haeon", viewer);
  const joinedAt = company.startedAt;
  const addUser = (teamId: string, accountId: string) => {
    // The id joins account and team, so one account can belong to several teams, as the viewer
    // does with the branches below.
    const id = `user-${accountId}-${teamId}`;
    company.users.set(id, { id, accountId, teamId, role: "member", joinedAt });
    return id;
  };

  const colleagues: string[] = [];
  for (let number = company.people.size; number < counts.people; number++) {
    const { accountId } = addPerson(company, {
      displayName: `직원 ${number}`,
      email: `staff${number}@haeon.example`,
    });
    colleagues.push(addUser("haeon", accountId));
  }
  // Wraps round at the end of the list, so any index gives somebody; with no colleagues at all it
  // falls back to the viewer.
  const colleague = (index: number) => colleagues[index % colleagues.length] ?? reader.id;

  for (let number = 0; number < counts.channels; number++) {
    const id = `project-${number}`;
    const channel = addChannel(company, { id, teamId: "haeon", name: id, displayName: `프로젝트 ${number}` });
    // Steps of seven with twenty members make neighbouring channels overlap: project-3 has
    // colleagues 21 to 40, project-4 has 28 to 47, so 13 are in both.
    const members = Array.from({ length: membersOfChannel }, (_, index) => colleague(number * 7 + index));
    if (number % 2 === 0) members.push(reader.id);
    // With readSequence at 1, the single opening message added below is meant to count as read by
    // everybody.
    for (const member of members) channel.seats.set(member, { ...newSeat(joinedAt), readSequence: 1 });
    addMessage(company, channel, toAuthor(company, colleague(number * 7)), { text: "시작합니다." });
  }
  for (let number = 0; number < counts.directMessages; number++) {
    const other = colleague(number);
    const direct = openDirect(company, reader, [other], null, `dm-staff-${number}`);
    addMessage(company, direct, toAuthor(company, other), { text: "안녕하세요." });
    for (const seat of direct.seats.values()) seat.readSequence = 1;
  }
  for (let number = company.teams.size; number < counts.teams; number++) {
    const id = `branch-${number}`;
    addTeam(company, { id, name: `지사 ${number}` });
    addUser(id, reader.accountId);
  }
  // Only the viewer's first mail account is filled, and the mails go into its first folder.
  const [account] = mailboxOf(company.person(reader.accountId)).accounts;
  if (account === undefined) throw new Error(`${viewer} has no mailbox`);
  const address = { name: viewer, email: account.email };
  for (let number = account.mails.length; number < counts.mails; number++) {
    const subject = `보고 ${number}`;
    const mail = { from: address, to: [address], subject, text: subject, date: company.now() };
    // The read flag comes after the spread so that it wins over whatever createMail has set.
    account.mails.push({ ...createMail(mail, account.folders[0]?.id ?? ""), read: true });
  }
}

/*
 * Fills a company with its conversations, from channels and direct messages to the small spaces of
 * the other teams. Each conversation goes through the same steps: it is opened, its talk is played
 * into it, and readUpTo then decides from the finished talk how far everybody has read.
 * Notifications are settled at the very end, because they are compared with those read positions.
 * The talk itself lives in the files under talk, and talkIn completes it where a channel needs
 * more than is written there.
 */
import { randomUUID } from "node:crypto";
import type { Company } from "../../core/company";
import { drawAvatar } from "../../seed/avatars";
import { Chance } from "../../seed/chance";
import { colleagues, founded, people } from "../../seed/people";
import { onboardingOf } from "../../teams/onboarding";
import { addChannel } from "../channels";
import { type Conversation, conversationsIn, newSeat } from "../conversation";
import { customEmojisIn } from "../custom-emoji";
import { openDirect } from "../direct-messages";
import { notificationsOf } from "../notifications";
import { sidebarOf } from "../sidebar";
import { channels } from "./channels";
import { addFileStates } from "./file-states";
import { channelTalk, dishes } from "./talk/channels";
import { talkOfDaysBefore } from "./talk/days-before";
import { directTalk } from "./talk/directs";
import { general } from "./talk/general";
import type { Line } from "./talk/line";
import { play } from "./talk/play";

/**
 * Counts replies as well as messages, and includes the written talk; what is missing is made up.
 */
const messagesInGeneral = 1200;
/**
 * An upper bound: with fewer people to draw on, there are fewer replies.
 */
const repliesInLunch = 120;

/** Everybody has read all but the latest messages, unless they wrote since. */
function readUpTo(conversation: Conversation, unread: number): void {
  for (const [userId, seat] of conversation.seats) {
    // Zero stands for somebody who has written nothing here.
    const own = conversation.messages.findLast(({ author }) => author.id === userId)?.sequence ?? 0;
    // With a last sequence of 100 and 3 unread, a silent person has read up to 97, but whoever
    // wrote number 99 has read up to 99. Taking the larger also keeps short talks from going below
    // zero: 1 message and 5 unread give 0.
    seat.readSequence = Math.max(own, conversation.lastSequence - unread);
    // The reading is dated to the message it reaches. At position 0 there is normally no such
    // message, and no reading is recorded.
    const readAt = conversation.messages.find(({ sequence }) => sequence === seat.readSequence)?.createdAt;
    if (readAt) seat.reads.push({ sequence: seat.readSequence, at: readAt });
  }
}

function talkIn(name: string): readonly Line[] {
  const lines = channelTalk[name] ?? [];
  // People who have left may still speak in written lines, but not in the talk that is made up.
  const talkers = people.filter(({ hasLeft }) => !hasLeft).map(({ key }) => key);
  if (name === "general") {
    // Each line counts as itself plus its replies: one with three replies adds 4. The made-up
    // lines have no replies, so filling up the difference brings the sum to exactly the wanted
    // total.
    const said = general.reduce((sum, [, , extras]) => sum + 1 + (extras?.replies?.length ?? 0), 0);
    return [...talkOfDaysBefore(messagesInGeneral - said, talkers, new Chance(2)), ...general];
  }
  if (name === "lunch") {
    const chance = new Chance(3);
    const replies = colleagues.concat(people.slice(2, 4)).slice(0, repliesInLunch);
    // The replies go to the first line, so that must stay the question about the dishes. Just its
    // speaker and text are carried over; extras written on it would be lost.
    const [[by, text] = ["soyul", ""], ...rest] = lines;
    return [[by, text, { replies: replies.map(({ key }) => [key, chance.pick(dishes)]) }], ...rest];
  }
  return lines;
}

function addChannels(company: Company): void {
  for (const { name, people: members, unread = 0, mutedBy = "", isArchived, ...channel } of channels) {
    const state = addChannel(company, { id: name, teamId: "haeon", createdAt: founded, name, ...channel });
    // Without a list, the keys are won back from the account ids of the team: "account-abc"
    // becomes "abc". They carry no "*", so nobody becomes a manager this way.
    const keys =
      members?.split(" ") ??
      [...company.usersOf("haeon")].map(({ accountId }) => accountId.replace("account-", ""));
    for (const entry of keys) {
      const key = entry.replace("*", "");
      const seat = newSeat(founded);
      if (entry.endsWith("*")) seat.role = "manager";
      if (mutedBy.includes(key)) seat.muted = true;
      // The seats have to be filled before readUpTo, which goes through them to set the read
      // positions.
      state.seats.set(company.userNamed("haeon", key).id, seat);
    }
    play(company, state, talkIn(name), name === "general" ? 2.5 : 25);
    readUpTo(state, unread);
    if (isArchived) state.archivedAt = state.messages.at(-1)?.createdAt ?? founded;
  }
}

function addDirects(company: Company): void {
  for (const { people: names, title = null, unread = 0, isClosed = false, lines } of directTalk) {
    const [first, ...others] = names.split(" ").map((key) => company.userNamed("haeon", key));
    if (!first) continue;
    const otherIds = others.map(({ id }) => id);
    // The id follows from the keys in their written order: "a b" gives "dm-a-b". It stays the same
    // from one start to the next, unlike a random one.
    const direct = openDirect(company, first, otherIds, title, `dm-${names.replaceAll(" ", "-")}`);
    play(company, direct, lines, 12);
    readUpTo(direct, unread);
    // Set after the talk has been played and for both cases, so this has the last word on whether
    // the conversation is listed.
    for (const seat of direct.seats.values()) seat.hidden = isClosed;
  }
}

/** What is said in the other teams, each of which has one channel. */
const talkElsewhere: Record<string, readonly Line[]> = {
  global: [
    ["alexandra", "Welcome to the partners’ space! Meeting notes go here."],
    ["bjorn", "The Stockholm pilot starts on Monday 🎉", { reactions: { "🎉": "emily alexandra" } }],
  ],
  labs: [["jaeyun", "실험용 데이터 새로 올렸습니다. 개인정보는 모두 뺐어요."]],
  onboarding: [["soyul", "해온에 오신 것을 환영합니다! 궁금한 점은 언제든 편하게 물어보세요 😊"]],
};

function addTalkElsewhere(company: Company): void {
  for (const [teamId, lines] of Object.entries(talkElsewhere)) {
    // The onboarding space has already settled on its channel's id, so the channel must be made
    // with that one rather than with an id derived from the team.
    const isFirstSpace = teamId === "onboarding";
    const channel = addChannel(company, {
      id: isFirstSpace ? onboardingOf(company).channelId : `${teamId}-general`,
      teamId,
      createdAt: founded,
      name: "general",
      displayName: isFirstSpace ? "환영합니다" : "General",
      postingPolicy: isFirstSpace ? "restricted" : "everyone",
    });
    for (const { id } of company.usersOf(teamId)) channel.seats.set(id, newSeat(founded));
    play(company, channel, lines, 40);
    readUpTo(channel, teamId === "global" ? 1 : 0);
  }
}

function addCustomEmojis(company: Company): void {
  for (const [index, name] of ["haeon", "good-job"].entries()) {
    const id = randomUUID();
    const emoji = { id, name, creatorId: "user-haeun", createdAt: founded, ...drawAvatar(index + 40) };
    customEmojisIn(company).set(id, emoji);
  }
}

/** Notifications of what has been read are read too, and the latest stands last, as if they had just come in. */
function settleNotifications(company: Company): void {
  for (const person of company.people.values()) {
    // Sorts the person's own list in place; the loop below and later readers see the new order.
    notificationsOf(person).sort((one, other) => (one.createdAt < other.createdAt ? -1 : 1));
    for (const notification of notificationsOf(person)) {
      // Mail belongs to no channel, so there is no read position to compare it with.
      if (notification.type === "mail") continue;
      const conversation = conversationsIn(company).get(notification.channelId);
      const user = conversation && company.userIn(conversation.teamId, person.accountId);
      // Seats are kept by user id, and a person has a user per team, so the user is looked up in
      // the conversation's team first. Without a conversation, user or seat the position is 0,
      // which leaves the notification unread.
      const read = (user && conversation.seats.get(user.id)?.readSequence) ?? 0;
      if (notification.messageSequence <= read) notification.readAt = notification.createdAt;
    }
  }
}

export function seedConversations(company: Company): void {
  addCustomEmojis(company);
  addChannels(company);
  sidebarOf(company.userNamed("haeon", "seoyeon")).categories.push(
    { id: randomUUID(), name: "2.4 출시", channelIds: ["product", "release", "support"] },
    { id: randomUUID(), name: "쉬는 시간", channelIds: ["lunch", "random"] },
  );
  // The support channel has had its read positions set by now, so this message is not among those
  // that readUpTo marked.
  addFileStates(company);
  addDirects(company);
  addTalkElsewhere(company);
  settleNotifications(company);
}

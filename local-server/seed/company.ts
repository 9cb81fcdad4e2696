/*
 * Fills a new Company with people, teams, channels, direct conversations, files and notifications.
 * seedCompany runs the steps in an order that matters: accounts come before the teams that refer
 * to them, the first team before its conversations, and the settling of notifications after all
 * talk. Conversations share one path: they are opened, play puts the lines in, and readUpTo then
 * sets how far each member has read. Every step writes into the same Company, and later steps find
 * earlier results by fixed ids such as "support" or "account-minjun".
 */
import { randomUUID } from "node:crypto";
import { Company, type Conversation, newSeat, newTeamUser, type Team } from "../state/company";
import { addChannel, openDirect } from "../state/conversations";
import { addFile } from "../state/files";
import { addMessage } from "../state/messages";
import { addPerson, toAuthor } from "../state/people";
import { openSession } from "../state/sessions";
import { drawAvatar } from "./avatars";
import { Chance } from "./chance";
import { channels } from "./channels";
import { addDirectory } from "./directory";
import { readSeedFile } from "./files";
import { bots, makeColleagues, people } from "./people";
import { channelTalk, dishes } from "./talk/channels";
import { talkOfDaysBefore } from "./talk/days-before";
import { directTalk } from "./talk/directs";
import { general } from "./talk/general";
import type { Line } from "./talk/line";
import { play } from "./talk/play";

const founded = "2024-03-04T00:00:00.000Z";
/**
 * The total for the general channel, replies included; talkIn fills up with older talk what the
 * written lines leave open.
 */
const messagesInGeneral = 1200;
const repliesInLunch = 120;
const colleagues = makeColleagues(118);

/**
 * Creates accounts only; membership of a team comes from addTeam, which builds the same `account-`
 * ids from the keys.
 */
function addEverybody(company: Company, password: string): void {
  [...people, ...colleagues].forEach(({ key, name, title, presence, status, hasLeft }, index) => {
    const person = addPerson(company, {
      accountId: `account-${key}`,
      displayName: name,
      email: `${key}@haeon.example`,
      password,
      status: hasLeft ? "disabled" : "active",
      lastActiveAt: company.startedAt,
      restingPresence: presence,
    });
    Object.assign(person.profile, { title, statusEmoji: status?.[0] ?? "", statusText: status?.[1] ?? "" });
    // Every fifth person, at index 4, 9, 14 and so on, stays without a portrait. This return skips
    // the rest of the callback, so whatever everybody needs has to stand above it.
    if (index % 5 === 4) return;
    const portrait = drawAvatar(index);
    // One drawing serves as all three sizes, which works because an SVG scales.
    person.avatar = { original: portrait, medium: portrait, small: portrait };
    person.profile.avatarUrl = `/api/v1/users/user-${key}/avatar`;
  });
  for (const { key, name } of bots) {
    const email = `${key}@haeon.example`;
    addPerson(company, {
      accountId: `account-${key}`,
      kind: "bot",
      displayName: name,
      email,
      password: "",
      restingPresence: "active",
    });
  }
}

function addTeam(
  company: Company,
  team: Pick<Team, "id" | "name" | "kind"> & Partial<Team>,
  keys: readonly string[],
): void {
  const { id: teamId } = team;
  // The spread stands last so that a team can override the defaults, as "global" does with
  // logoUpdatedAt.
  company.teams.set(teamId, {
    slug: teamId,
    logo: null,
    logoUpdatedAt: null,
    invitationPolicy: "everyone",
    ...team,
  });
  for (const key of keys) {
    // The first team's ids are short, because the development sign-in and the portraits name them.
    const suffix = teamId === "haeon" ? "" : `-${teamId}`;
    // One account gets a separate user in each team: "minjun" becomes user-minjun in the first
    // team and user-minjun-labs in "labs", both with account-minjun. The bot prefix depends on the
    // key being listed in bots.
    const id = `${bots.some((bot) => bot.key === key) ? "bot" : "user"}-${key}${suffix}`;
    // The role follows the key alone, so these two people hold theirs in every team they are added
    // to.
    const role = key === "seoyeon" ? "system_admin" : key === "soyul" ? "workspace_admin" : "member";
    company.users.set(id, newTeamUser({ id, accountId: `account-${key}`, teamId, role, joinedAt: founded }));
  }
}

/** Everybody has read all but the latest messages, unless they wrote since. */
function readUpTo(conversation: Conversation, unread: number): void {
  // Needs the messages to be in place, so it runs after play. With lastSequence 50 and unread 3, a
  // member is set to 47; one who wrote message 49 is set to 49 and has one left unread.
  for (const [userId, seat] of conversation.seats) {
    // The 0 for those who wrote nothing also keeps readSequence from going negative when unread
    // exceeds the number of messages.
    const own = conversation.messages.findLast(({ author }) => author.id === userId)?.sequence ?? 0;
    seat.readSequence = Math.max(own, conversation.lastSequence - unread);
    // A read is recorded only if a message with that sequence exists, and it bears that message's
    // own time.
    const readAt = conversation.messages.find(({ sequence }) => sequence === seat.readSequence)?.createdAt;
    if (readAt) seat.reads.push({ sequence: seat.readSequence, at: readAt });
  }
}

function talkIn(name: string): readonly Line[] {
  const lines = channelTalk[name] ?? [];
  const talkers = people.filter(({ hasLeft }) => !hasLeft).map(({ key }) => key);
  if (name === "general") {
    // Each line counts as one message plus its replies. If the written lines came to 150,
    // talkOfDaysBefore would be asked for 1050 older messages, which go in front.
    const said = general.reduce((sum, [, , extras]) => sum + 1 + (extras?.replies?.length ?? 0), 0);
    return [...talkOfDaysBefore(messagesInGeneral - said, talkers, new Chance(2)), ...general];
  }
  if (name === "lunch") {
    // The fixed seed makes everybody choose the same dish at every start.
    const chance = new Chance(3);
    // The 118 colleagues and two of the people make exactly the 120 replies. A higher
    // repliesInLunch alone would add none, since slice cannot give more than there are.
    const replies = colleagues.concat(people.slice(2, 4)).slice(0, repliesInLunch);
    const [[by, text] = ["soyul", ""], ...rest] = lines;
    // The first line is rebuilt with these replies, so extras written with it in the channel talk
    // are dropped; the other lines stay as they are.
    return [[by, text, { replies: replies.map(({ key }) => [key, chance.pick(dishes)]) }], ...rest];
  }
  return lines;
}

function addChannels(company: Company): void {
  for (const { name, people: members, unread = 0, mutedBy = "", isArchived, ...channel } of channels) {
    const state = addChannel(company, { id: name, teamId: "haeon", createdAt: founded, name, ...channel });
    // A channel that names no members takes in the whole first team, which must therefore exist by
    // now. The keys are recovered from the account ids.
    const keys =
      members?.split(" ") ??
      [...company.usersOf("haeon")].map(({ accountId }) => accountId.replace("account-", ""));
    // An asterisk at the end of a key makes that member a manager, so "sua*" seats sua in that
    // role; it is removed before the user is looked up.
    for (const entry of keys) {
      const key = entry.replace("*", "");
      const seat = newSeat(founded);
      if (entry.endsWith("*")) seat.role = "manager";
      if (mutedBy.includes(key)) seat.muted = true;
      state.seats.set(company.userNamed("haeon", key).id, seat);
    }
    play(company, state, talkIn(name), name === "general" ? 2.5 : 25);
    readUpTo(state, unread);
    // Comes after play, because the channel counts as archived from its last message, or from the
    // founding date if it has none.
    if (isArchived) state.archivedAt = state.messages.at(-1)?.createdAt ?? founded;
  }
}

function addDirects(company: Company): void {
  for (const { people: names, title = null, unread = 0, isClosed = false, lines } of directTalk) {
    // The first name is the one who opens the conversation, and the order of the names also forms
    // its id: "seoyeon minjun" gives dm-seoyeon-minjun.
    const [first, ...others] = names.split(" ").map((key) => company.userNamed("haeon", key));
    if (!first) continue;
    const otherIds = others.map(({ id }) => id);
    const direct = openDirect(company, first, otherIds, title, `dm-${names.replaceAll(" ", "-")}`);
    play(company, direct, lines, 12);
    readUpTo(direct, unread);
    // A closed conversation is hidden for all its members, but its messages remain.
    for (const seat of direct.seats.values()) seat.hidden = isClosed;
  }
}

/** Every state that a file can be in, side by side. */
function addFileStates(company: Company): void {
  // The conversation is found by its fixed id, so addChannels has to run first; without it this
  // step does nothing.
  const conversation = company.conversations.get("support");
  if (!conversation) return;
  const { id: userId } = company.userNamed("haeon", "junseo");
  const updatedAt = company.startedAt;
  const scans = ["pending", "processing", "clean", "infected", "failed"] as const;
  const summaries = [
    { status: "preparing", stage: "summarizing", progressPercent: 60, updatedAt },
    {
      status: "ready",
      overview: "자주 묻는 질문 네 가지와 답변입니다. 로그인 메일과 알림 시간에 대한 문의가 가장 많습니다.",
      insights: [
        { kind: "highlight", text: "로그인 메일 문의가 가장 많습니다.", sourceLocations: ["1번 질문"] },
        { kind: "action_item", text: "알림 안내를 첫 화면에 추가합니다.", sourceLocations: ["3번 질문"] },
      ],
      sourceLocationCount: 2,
      generatedAt: updatedAt,
    },
    { status: "failed", retryable: true, message: "요약을 만들지 못했습니다.", updatedAt },
    { status: "cancelled", updatedAt },
  ] as const;
  const faq = readSeedFile("faq");
  // Five files differ in their scan status and four in their summary, nine in all, and they share
  // the content of one seed file. Those with a summary are all marked "clean", so that only the
  // summary varies among them.
  const files = [
    ...scans.map((securityScanStatus, index) => ({
      ...faq,
      fileName: `접속-기록-${index + 1}.txt`,
      securityScanStatus,
    })),
    ...summaries.map((aiSummary) => ({ ...faq, aiSummary, securityScanStatus: "clean" as const })),
  ].map((file) => addFile(company, conversation, { ...file, userId }));
  const attachments = files.map(({ attachment }) => attachment);
  const text = "고객사에서 받은 기록과 정리한 답변을 함께 올립니다.";
  const message = addMessage(company, conversation, toAuthor(company, userId), {
    text,
    attachments,
    createdAt: updatedAt,
  });
  // Files and message refer to each other. The message needs the attachments first, so its id can
  // be written into the files only afterwards.
  for (const file of files) file.messageId = message.id;
}

function addBelongings(company: Company): void {
  const groups = {
    "release-team": ["출시 담당", "seoyeon minjun jihun sua taeyun doyun"],
    designers: ["디자이너", "haeun eunbyeol dain"],
  } as const;
  // Each key of the object is the name used in mentions. Members are kept as account ids, not as
  // the ids of users in a team.
  for (const [mentionName, [name, keys]] of Object.entries(groups)) {
    const id = randomUUID();
    company.groups.set(id, {
      id,
      name,
      mentionName,
      accountIds: new Set(keys.split(" ").map((key) => `account-${key}`)),
    });
  }
  for (const [index, name] of ["haeon", "good-job"].entries()) {
    const id = randomUUID();
    company.customEmojis.set(id, {
      id,
      name,
      creatorId: "user-haeun",
      createdAt: founded,
      ...drawAvatar(index + 40),
    });
  }
  // The categories name channels by id only, so they can be set before addChannels creates those
  // channels.
  company
    .userNamed("haeon", "seoyeon")
    .categories.push(
      { id: randomUUID(), name: "2.4 출시", channelIds: ["product", "release", "support"] },
      { id: randomUUID(), name: "쉬는 시간", channelIds: ["lunch", "random"] },
    );
  company.site.announcements.push({
    id: randomUUID(),
    title: "오늘 22시부터 30분간 서버 점검이 있습니다",
    text: "점검 중에는 **메시지 전송이 잠시 멈출 수** 있습니다. 작성 중인 내용은 그대로 남습니다.",
    publicationState: "published",
    startsAt: null,
    endsAt: null,
    displayOrder: 0,
    backgroundColor: "#1D2433",
    textColor: "#FFFFFF",
    allowDismissal: true,
    revision: 1,
    createdAt: founded,
    updatedAt: founded,
    attachments: [],
  });
}

function addOtherTeams(company: Company): void {
  const world = ["alexandra", "seoyeon", "minjun", "emily", "daniel", "bjorn"];
  // It says that it has a logo, and has none: what a client does then is worth seeing.
  addTeam(company, { id: "global", name: "Haeon Global", kind: "team", logoUpdatedAt: founded }, world);
  const labs = ["minjun", "seoyeon", "jaeyun", "daniel", "ian"];
  addTeam(company, { id: "labs", name: "해온 연구소", kind: "team" }, labs);
  // The people and the two newcomers join here, but neither the bots nor the colleagues. The
  // newcomers belong to no other team.
  addTeam(company, { id: "onboarding", name: company.site.branding.onboardingName, kind: "onboarding" }, [
    ...people.map(({ key }) => key),
    "newcomer1",
    "newcomer2",
  ]);
  const talk: Record<string, readonly Line[]> = {
    global: [
      ["alexandra", "Welcome to the partners’ space! Meeting notes go here."],
      ["bjorn", "The Stockholm pilot starts on Monday 🎉", { reactions: { "🎉": "emily alexandra" } }],
    ],
    labs: [["jaeyun", "실험용 데이터 새로 올렸습니다. 개인정보는 모두 뺐어요."]],
    onboarding: [["soyul", "해온에 오신 것을 환영합니다! 궁금한 점은 언제든 편하게 물어보세요 😊"]],
  };
  for (const [teamId, lines] of Object.entries(talk)) {
    const isFirstSpace = teamId === "onboarding";
    // The onboarding channel has to take the id that the company already holds for it; the others
    // derive theirs from the team, as in labs-general.
    const channel = addChannel(company, {
      id: isFirstSpace ? company.onboarding.channelId : `${teamId}-general`,
      teamId,
      createdAt: founded,
      name: "general",
      displayName: isFirstSpace ? "환영합니다" : "General",
      postingPolicy: isFirstSpace ? "restricted" : "everyone",
    });
    for (const { id } of company.usersOf(teamId)) channel.seats.set(id, newSeat(founded));
    play(company, channel, lines, 40);
    // Only "global" keeps its latest message unread, and not for the one who wrote it.
    readUpTo(channel, teamId === "global" ? 1 : 0);
  }
}

/** Notifications of what has been read are read too, and the latest stands last, as if they had just come in. */
function settleNotifications(company: Company): void {
  for (const person of company.people.values()) {
    person.notifications.sort((one, other) => (one.createdAt < other.createdAt ? -1 : 1));
    for (const notification of person.notifications) {
      const conversation = company.conversations.get(notification.channelId);
      // Notifications belong to a person, but seats to a user in a team, so the account is first
      // resolved within the conversation's team. If the conversation, user or seat is not found,
      // read is 0.
      const user = conversation && company.userIn(conversation.teamId, person.accountId);
      const read = (user && conversation.seats.get(user.id)?.readSequence) ?? 0;
      // Relies on the final readSequence, so every readUpTo must be done before.
      if (notification.messageSequence <= read) notification.readAt = notification.createdAt;
    }
  }
}

/** The other devices of those who sign in here. */
function addSessions(company: Company): void {
  const devices = [
    "Mozilla/5.0 (Windows NT 10.0; Win64; x64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/141.0.0.0 Safari/537.36 Edg/141.0.0.0",
    "Mozilla/5.0 (Linux; Android 15; SM-S931N) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/141.0.0.0 Mobile Safari/537.36",
  ];
  // The first two people get one session for each device, four in total.
  for (const { key } of people.slice(0, 2)) {
    for (const device of devices) openSession(company, `account-${key}`, device);
  }
}

/** A company as it might look on a working day. */
export function seedCompany(password: string): Company {
  const company = new Company();
  addEverybody(company, password);
  // These accounts are left out of "everybody" below, and so out of the first team; addOtherTeams
  // expects them to exist.
  for (const [key, displayName] of [
    ["newcomer1", "새봄"],
    ["newcomer2", "하루"],
  ] as const) {
    addPerson(company, { accountId: `account-${key}`, displayName, email: `${key}@haeon.example`, password });
  }
  const everybody = [...people, ...bots, ...colleagues].map(({ key }) => key);
  addTeam(company, { id: "haeon", name: "해온", kind: "team" }, everybody);
  addDirectory(company);
  addBelongings(company);
  addChannels(company);
  addFileStates(company);
  addDirects(company);
  addOtherTeams(company);
  settleNotifications(company);
  addSessions(company);
  return company;
}

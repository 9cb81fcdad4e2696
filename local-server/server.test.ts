/*
 * Runs the client's own request functions against a real local server and checks what different
 * people get back. Each test starts with a new server; `become` chooses the person in whose name
 * the following requests go out, so the order of those calls decides who is asking. Where a
 * request would be a detour, a test reads or changes `server.company` directly. Live events are
 * gathered through sockets that `listen` opens beside the requests.
 */
import { randomUUID } from "node:crypto";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { WebSocket } from "ws";
import * as account from "../src/api/account";
import { streamAiAssistantAnswer } from "../src/api/ai/assistant";
import { deleteAiConnector } from "../src/api/ai/connectors";
import { createAiMemoryImport } from "../src/api/ai/memories";
import { getLocalAiSettings } from "../src/api/ai/settings";
import * as announcements from "../src/api/announcements";
import * as bootstrap from "../src/api/bootstrap";
import { updateAdminAiFeatures } from "../src/api/console/ai";
import { updateAdminChannel } from "../src/api/console/channels";
import { updateAdminCollaboraSettings } from "../src/api/console/document-server";
import { getAdminSystemMetrics } from "../src/api/console/metrics";
import { updateMessagePolicy } from "../src/api/console/policies";
import { updateAdminSystemRole } from "../src/api/console/roles";
import { updateAdminUserStatus } from "../src/api/console/users";
import { createIncomingWebhook } from "../src/api/console/webhooks";
import * as conversations from "../src/api/conversations";
import { createCustomEmoji } from "../src/api/custom-emoji";
import * as documents from "../src/api/documents";
import * as downloads from "../src/api/downloads";
import * as drawingQuiz from "../src/api/drawing-quiz";
import * as mentions from "../src/api/mentions";
import * as messages from "../src/api/messages";
import * as notifications from "../src/api/notifications";
import * as onboarding from "../src/api/onboarding";
import * as ownConversations from "../src/api/own-conversations";
import * as polls from "../src/api/polls";
import * as presence from "../src/api/presence";
import * as reactions from "../src/api/reactions";
import * as reading from "../src/api/reading";
import { get } from "../src/api/request";
import * as resources from "../src/api/resources";
import * as session from "../src/api/session";
import * as site from "../src/api/site";
import * as slashCommands from "../src/api/slash-commands";
import * as teams from "../src/api/teams";
import { OrganizationDirectory } from "../src/contracts/directory";
import type { CollaboraMode } from "../src/contracts/documents";
import type { WorkspaceRole } from "../src/contracts/people";
import type { RealtimeEvent } from "../src/contracts/realtime";
import { findOutside } from "./ai/assistant/outside";
import { aiSettingsOf } from "./ai/settings";
import { teamAndUserSettings } from "./console/policies";
import { filesIn } from "./conversation/attachments";
import { createLocalServer, type LocalServer } from "./server";
import { subsystems } from "./subsystems";
import { visitAs } from "./visit";

/**
 * Replaced before each test, so helpers must read it when they are called and not keep an older
 * one.
 */
let server: LocalServer;

/**
 * Gives back the cookie of the person, which `listen` needs because a socket is opened with its
 * own headers.
 */
const become = (name: string) => visitAs(server, name);

/**
 * Opens a live connection for the owner of the cookie. The random instance id makes each call
 * count as a tab of its own. The returned `events` is the array that the socket goes on filling,
 * so a test can look at it again later.
 */
async function listen(cookie: string): Promise<{ events: RealtimeEvent[]; socket: WebSocket }> {
  const address = `${server.url.replace("http", "ws")}/api/v1/realtime?client_instance_id=${randomUUID()}`;
  const socket = new WebSocket(address, { headers: { cookie } });
  const events: RealtimeEvent[] = [];
  socket.on("message", (text) => events.push(JSON.parse(String(text))));
  // Waits until the server has greeted the socket; otherwise a message sent right after `listen`
  // could go out before the connection is there to hear it. The match also demands that the
  // greeting is the sole event so far.
  await vi.waitFor(() => expect(events).toMatchObject([{ type: "session.ready" }]));
  return { events, socket };
}

/**
 * Reads the channel as the current person sees it, so its unread count changes with `become`.
 */
async function readGeneral() {
  const { channels } = await bootstrap.getBootstrap();
  return channels.find(({ id }) => id === "general");
}

/**
 * Without a second argument each call is a new message. Passing the same id again is how a test
 * repeats a request, as a client does that never got its answer.
 */
function send(text: string, clientMessageId: string = randomUUID()) {
  return messages.sendChannelMessage("general", { clientMessageId, text });
}

beforeEach(async () => {
  server = await createLocalServer();
});

// Globals are put back before the server closes, so nothing stubbed for one test reaches the next.
afterEach(async () => {
  vi.unstubAllGlobals();
  await server.close();
});

// The same round of requests is made for three people, since what a person may see can change the
// answers. One refused request is enough to fail, because `Promise.all` rejects with it.
test.for(["김서연", "박민준", "손이안"])("answers all that the client of %s asks", async (name) => {
  become(name);
  const { channels, directMessages, user } = await bootstrap.getBootstrap();
  await Promise.all([
    site.getMeta(),
    account.getMe(),
    session.listSessions(),
    downloads.getDesktopDownloads(),
    announcements.getActiveAnnouncements(),
    presence.getPresence([user.id]),
    account.getUserProfile("bot-deploybot"),
    teams.listTeams(),
    teams.listTeamMembers(),
    teams.listReceivedTeamInvitations(),
    teams.getTeamInvitationSettings(),
    onboarding.getOnboardingSettings(),
    conversations.listManagedChannels(),
    conversations.listBrowsableChannels(""),
    ownConversations.listDirectMessageCandidates(),
    notifications.listNotifications(),
    messages.listSavedMessages(),
    reactions.listCustomEmojis(),
    documents.getCollaboraSettings(),
    get(OrganizationDirectory, "/api/v1/organization-directory"),
  ]);
  // Guards the loop below, which would prove nothing if there were hardly a conversation to go
  // through.
  expect(channels.length).toBeGreaterThan(3);
  for (const { id } of [...channels, ...directMessages]) {
    // Channels and direct messages are read through the same calls. The first message of the page
    // serves as the thread to open.
    const page = await messages.listMessages(id, "channel");
    await Promise.all([
      messages.getThread(id, page[0]?.id ?? ""),
      reading.getConversationReadReceipts(id),
      mentions.listMentionCandidates(id, ""),
      polls.listPolls(id),
      drawingQuiz.getDrawingQuiz(id),
      slashCommands.listSlashCommandSuggestions(id, ""),
      slashCommands.listSlashCommandResponses(id),
      resources.listChannelPins(id),
      resources.listChannelAnnouncements(id),
      resources.listChannelFiles(id),
      resources.listChannelLinks(id),
      resources.getChannelResourceCounts(id),
    ]);
  }
  // An answer can reach the client and still break its record on the server's side. Such mistakes
  // are gathered in `faults`, so this comes after all the requests.
  expect(server.faults).toEqual([]);
});

// Sends "하나" twice under one id and "둘" under another. Only two messages may come of it, with two
// numbers, two events and two more unread for the colleague.
test("numbers messages without gaps, once each, and tells everybody about them", async () => {
  const minjun = await listen(become("박민준"));
  // Read while 박민준 is still the current person, as the unread count compared further down is that
  // person's.
  const before = await readGeneral();
  const { events } = await listen(become("김서연"));
  const id = randomUUID();
  const first = await send("하나", id);
  // The two awaits in the array run from left to right, so the repetition is answered before "둘"
  // is sent.
  const [repeated, second] = [await send("하나", id), await send("둘")];

  expect(repeated).toEqual(first);
  // The seeded channel ends at 1200. Had the repetition taken a number, the second message would
  // have 1203 instead of 1202.
  expect([first.sequence, second.sequence]).toEqual([1201, 1202]);
  const created = (all: RealtimeEvent[]) =>
    all.flatMap((event) => (event.type === "message.created" ? [event.message.text] : []));
  // The sender hears of the messages too, and the repeated request brings no third event.
  await vi.waitFor(() => expect(created(events)).toEqual(["하나", "둘"]));
  expect(created(minjun.events)).toEqual(["하나", "둘"]);

  become("박민준");
  expect(await readGeneral()).toMatchObject({
    lastSequence: 1202,
    unreadCount: (before?.unreadCount ?? 0) + 2,
  });
  // The number given is itself left out: after 1200 come 1201 and 1202.
  const after = await messages.listMessages("general", "channel", { afterSequence: before?.lastSequence });
  expect(after.map(({ text }) => text)).toEqual(["하나", "둘"]);
});

test("holds the whole team to the policy that its administrator saves", async () => {
  become("박민준");
  const { id } = await send("오타가 있어요");
  // The refused policy would have left no time for editing. That the edit in the next line
  // succeeds shows that nothing of it was kept.
  await expect(updateMessagePolicy({ deleteTimeLimitSeconds: 0, editTimeLimitSeconds: 0 })).rejects.toThrow();
  await messages.updateChannelMessage("general", id, { text: "오타가 없어요" });

  become("김서연");
  const policy = { deleteTimeLimitSeconds: 60, editTimeLimitSeconds: 0 };
  expect(await updateMessagePolicy(policy)).toMatchObject({ ...policy, canManage: true });

  // The limits are the same for both people and only `canManage` differs. With an edit limit of 0
  // seconds even a message just sent can no longer be changed, and the edit is answered with 404.
  become("박민준");
  expect((await bootstrap.getBootstrap()).messagePolicy).toMatchObject({ ...policy, canManage: false });
  await expect(messages.updateChannelMessage("general", id, { text: "늦었어요" })).rejects.toMatchObject({
    status: 404,
  });
});

// Tries both switches: the one of a single feature, then the one for all of them.
test("asks no model for what an administrator has switched off", async () => {
  const question = { question: "배포가 언제였지?", from: "2026-12-01T00:00Z", to: "2026-12-02T00:00Z" };
  const ask = () => streamAiAssistantAnswer("general", question, () => {});
  become("김서연");
  await updateAdminAiFeatures({ policies: [{ featureKey: "assistant.ask", enabled: false }] });
  become("박민준");
  await expect(ask()).rejects.toMatchObject({ code: "AI_SWITCHED_OFF" });
  // Goes through while only `assistant.ask` is off, which shows that a feature's switch leaves the
  // others alone. After the next line the same kind of import is refused.
  await createAiMemoryImport("claude", "저는 디자인팀 팀장입니다");
  aiSettingsOf(server.company).enabled = false;
  const importing = createAiMemoryImport("chatgpt", "저는 디자인팀 팀장입니다");
  await expect(importing).rejects.toMatchObject({ code: "AI_SWITCHED_OFF" });
});

test("opens no document in an editor that has been switched off since the page came", async () => {
  const { id: owner } = server.company.userNamed("haeon", "전현우");
  // Any file will do as long as 전현우 owns it, so that the mode of the editor and not a lack of
  // rights decides the outcome.
  const file = [...filesIn(server.company).values()].find(({ userId }) => userId === owner);
  // Saves the mode as 김서연 and then opens the file as 전현우. It asks for "edit" each time, so a
  // different permission in the answer comes from the mode in force at that moment.
  const editAfter = async (mode: CollaboraMode) => {
    become("김서연");
    await updateAdminCollaboraSettings({ mode, serverUrl: "https://documents.haeon.example" });
    become("전현우");
    return documents.createCollaboraSession(file?.attachment.id ?? "", "edit");
  };
  // The calls have to follow one another, since all three change the same setting and the same
  // current person.
  expect(await editAfter("edit")).toMatchObject({ permission: "edit" });
  expect(await editAfter("view")).toMatchObject({ permission: "view" });
  await expect(editAfter("disabled")).rejects.toMatchObject({ code: "COLLABORA_DISABLED" });
});

test("answers from no account that has been disconnected", async () => {
  const question = { question: "2.4 출시 계획은?", personalSources: [] };
  const evidence = { ...question, externalSources: ["google_drive" as const] };
  // Looks into the outside sources directly, without a model or a request between, and counts what
  // was found.
  const find = () => findOutside(server.company.personNamed("김서연"), evidence, "").length;
  // Without this first look, the 0 at the end could just as well mean that the question never
  // matches anything.
  expect(find()).toBeGreaterThan(0);
  become("김서연");
  await deleteAiConnector("google_drive");
  expect(find()).toBe(0);
});

test("holds teams to the company's limits, and shows of people only what it allows", async () => {
  const settings = teamAndUserSettings.of(server.company);
  const minjun = server.company.userNamed("haeon", "박민준");
  const channel = { name: "one-more", displayName: "하나 더", visibility: "public" } as const;
  // Changes the settings object that the company itself holds, so the requests below meet the new
  // limits without a save through the console.
  Object.assign(settings, {
    maxChannelsPerTeam: 1,
    showEmailAddresses: false,
    channelReadReceiptsEnabled: false,
  });
  become("김서연");
  // 김서연 still sees the address although addresses are hidden; for 한소율 below the same profile has
  // none.
  expect((await account.getUserProfile(minjun.id)).email).toContain("@");
  // The limit is below the number of channels that the team already has. Those stay, and only
  // another one is refused.
  await expect(conversations.createTeamChannel(channel)).rejects.toMatchObject({
    message: "팀에는 최대 1개의 채널을 만들 수 있습니다.",
  });
  expect(await reading.getConversationReadReceipts("general")).toEqual({ enabled: false, receipts: [] });

  become("한소율");
  expect((await account.getUserProfile(minjun.id)).email).toBeNull();
  const members = await teams.listTeamMembers();
  // The match also compares the length: of all the members, only the reader still has an address.
  expect(members.filter(({ email }) => email !== null)).toMatchObject([{ displayName: "한소율" }]);
});

test("lets people do what their role permits, and no more", async () => {
  become("박민준");
  // Sent before the role is narrowed, so that there is a message of one's own to edit, delete and
  // react to afterwards.
  const own = await send("오늘은 여기까지");
  become("김서연");
  // Leaves members a single permission. 김서연 is no member in this sense and can go on writing in
  // the next line.
  await updateAdminSystemRole("member", ["message.edit_own"]);
  await send("저는 계속 쓸 수 있어요");

  become("박민준");
  await messages.updateChannelMessage("general", own.id, { text: "오늘은 이만" });
  const refused = [
    send("하나 더"),
    messages.deleteChannelMessage("general", own.id),
    reactions.setMessageReaction("general", own.id, "👍", true),
    createCustomEmoji("party", new File(["x"], "a.png", { type: "image/png" })),
  ];
  // `allSettled` waits for all four and keeps each outcome, where `Promise.all` would stop at the
  // first refusal and hide a request that went through.
  const outcomes = await Promise.allSettled(refused);
  expect(outcomes.map(({ status }) => status)).toEqual(refused.map(() => "rejected"));
  // The AI features follow the role as well: none is left enabled for this person.
  expect((await getLocalAiSettings()).features.filter(({ enabled }) => enabled)).toEqual([]);
});

test("lets nobody seem to be at work whose account was disabled", async () => {
  become("김서연");
  // Two ids are needed: presence is asked by the user's id in the team, while the console disables
  // the account.
  const { id, accountId } = server.company.userNamed("haeon", "정수아");
  // Shows that the later "offline" comes from disabling the account and was not there from the
  // start.
  expect(await presence.getPresence([id])).toEqual({ [id]: "active" });
  await updateAdminUserStatus(accountId, "disabled");
  expect(await presence.getPresence([id])).toEqual({ [id]: "offline" });
});

test("lets outside tools write in a channel until it is archived", async () => {
  become("김서연");
  const { url } = await createIncomingWebhook({ name: "빌드 알림", channelId: "release" });
  const headers = { "content-type": "application/json" };
  // The address that came with the new webhook is all that the tool posts to. Each call sends
  // afresh, so the same post can be tried before and after archiving.
  const post = () => fetch(url, { method: "POST", headers, body: JSON.stringify({ text: "끝" }) });
  expect((await post()).status).toBe(204);
  await updateAdminChannel("release", { archived: true });
  // The webhook itself still exists, so the answer is a conflict with the channel's state, 409.
  expect((await post()).status).toBe(409);
});

test("lets nobody post in an archived channel what they had begun before", async () => {
  become("김서연");
  await updateAdminChannel("general", { archived: true });
  // Polls and commands come in by requests of their own and not as plain messages, so the archive
  // has to stop each of these ways.
  const begun = [
    polls.createPoll("general", {
      question: "점심?",
      options: ["국수", "밥"],
      kind: "single",
      maxSelections: 1,
      anonymous: false,
      allowVoteChange: true,
      resultsVisibility: "always",
      closesAt: null,
    }),
    slashCommands.executeConversationSlashCommand("general", {
      command: "/me 손을 흔든다",
      clientInvocationId: randomUUID(),
    }),
  ];
  await Promise.all(begun.map((one) => expect(one).rejects.toMatchObject({ code: "CHANNEL_ARCHIVED" })));
});

test("lets those write in the first space who are named its publishers", async () => {
  // Looked up in the team "onboarding", because a publisher is named by the user's id there.
  const { id: minjun } = server.company.userNamed("onboarding", "박민준");
  // A session writes in one team at a time, so the switch has to come before the message. It is
  // repeated in each call because the person changes between them.
  const welcome = async () => {
    await bootstrap.switchSessionTeam("onboarding");
    return messages.sendChannelMessage("welcome", { clientMessageId: randomUUID(), text: "반갑습니다" });
  };
  become("박민준");
  await expect(welcome()).rejects.toMatchObject({ code: "POSTING_RESTRICTED" });
  become("김서연");
  const { publishers } = await onboarding.addOnboardingPublisher(minjun);
  // 김서연 is listed through the role, without having been named; 박민준 is there because of the request
  // just made.
  expect(publishers.map(({ displayName, access }) => [displayName, access])).toEqual([
    ["김서연", "system_admin"],
    ["박민준", "explicit"],
  ]);
  become("박민준");
  await welcome();
});

// The invocation id marks the repetition. The second request must give the same response and leave
// the channel as it was, with no further message or number.
test("runs a command once, however often its request comes", async () => {
  become("박민준");
  const execution = { command: "/me 손을 흔든다", clientInvocationId: randomUUID() };
  const response = await slashCommands.executeConversationSlashCommand("general", execution);
  const sent = await readGeneral();
  expect(await slashCommands.executeConversationSlashCommand("general", execution)).toEqual(response);
  expect(await readGeneral()).toEqual(sent);
  // What `/me` answers is not kept in the list of command responses, not even after being asked
  // for twice.
  expect(await slashCommands.listSlashCommandResponses("general")).not.toContainEqual(response);
});

test("refuses in the language that the person reads", async () => {
  become("박민준");
  // Turns the refusal into a pair that is easy to compare. Should the metrics be answered after
  // all, they come through unchanged and the comparison fails.
  const refusal = () => getAdminSystemMetrics().catch(({ status, message }) => [status, message]);
  expect(await refusal()).toEqual([403, "관리자만 할 수 있습니다."]);
  // The server picks the language from the person's settings when it refuses, so the change counts
  // from the next request on.
  await account.updateMe({ language: "en" });
  expect(await refusal()).toEqual([403, "Only administrators may do this."]);
});

test("lets people give roles up to their own, and leaves a team one who may do everything", async () => {
  // Looks the person up again on each call, so a role read after a change is the current one.
  const roleOf = (name: string) => server.company.userNamed("haeon", name);
  const change = (name: string, role: WorkspaceRole) => teams.updateTeamMemberRole(roleOf(name).id, role);
  // 한소율 can raise somebody to `workspace_admin`, but can neither give `system_admin` nor take it
  // from 김서연.
  become("한소율");
  await change("박민준", "workspace_admin");
  expect(roleOf("박민준").role).toBe("workspace_admin");
  await expect(change("박민준", "system_admin")).rejects.toMatchObject({ status: 403 });
  await expect(change("김서연", "member")).rejects.toMatchObject({ status: 403 });
  become("김서연");
  // Here the rank would suffice. The refusal has its own code because the team would be left
  // without anybody in the highest role.
  await expect(change("김서연", "member")).rejects.toMatchObject({ code: "TEAM_REQUIRES_SUPER_ADMIN" });
});

test("answers the console's requests to administrators alone", async () => {
  become("박민준");
  // Taken from the routes that the server itself is built from, so a console route added later is
  // tested without a change here.
  const requests = subsystems
    .flatMap(({ routes }) => routes)
    // Whoever manages a group finds it there.
    .filter(({ path }) => path.startsWith("/admin/") && !path.startsWith("/admin/groups"));
  // Keeps the test from passing on an empty list, for instance if the paths came to begin
  // differently.
  expect(requests.length).toBeGreaterThan(50);
  const refusals = requests.map(async ({ method, path }) => {
    // Dropping the colon makes a plain word of a parameter: `/admin/things/:id` is asked as
    // `/admin/things/id`. Nothing has that id and no body is sent, so the role must be checked
    // before either is looked at.
    const { status } = await fetch(`/api/v1${path.replaceAll(":", "")}`, { method });
    return `${method} ${path} ${status}`;
  });
  // What remains names the method, path and status of each route that did not refuse, so a failure
  // shows at once where to look.
  const allowed = (await Promise.all(refusals)).filter((line) => !line.endsWith(" 403"));
  expect(allowed).toEqual([]);
});

test("loses an answer when told to, and then takes the repeated message for the one it has", async () => {
  become("김서연");
  const path = "/api/v1/channels/*/messages";
  // The two disturbances are used up in this order, one request each: the first send loses its
  // answer, the second gets 503 and the third passes.
  server.switches.disturb({ method: "POST", path, cut: "answer" });
  server.switches.disturb({ method: "POST", path, status: 503, code: "BUSY" });
  const id = randomUUID();
  // `fetch` rejects with a `TypeError` when the connection breaks, which tells this apart from a
  // refusal with a status.
  await expect(send("안녕하세요", id)).rejects.toThrow(TypeError);
  await expect(send("안녕하세요", id)).rejects.toMatchObject({ status: 503, code: "BUSY" });
  await send("안녕하세요", id);
  const page = await messages.listMessages("general", "channel");
  // Looks at the last two messages: only the very last is the greeting, so three requests with one
  // id left a single message.
  expect(page.slice(-2).map(({ text }) => text === "안녕하세요")).toEqual([false, true]);
});

test("refuses one tab too many until it reclaims its place", async () => {
  const cookie = become("김서연");
  // Eight tabs of one session fill its places. Each has its own instance id, and `listen` returns
  // only once the tab was accepted.
  const tabs = await Promise.all(Array.from({ length: 8 }, () => listen(cookie)));
  const tab = randomUUID();
  const address = `${server.url.replace("http", "ws")}/api/v1/realtime?client_instance_id=${tab}`;
  const connect = () => new WebSocket(address, { headers: { cookie } });
  // Resolves with the code with which the socket was closed, the first argument of the event.
  const codeOf = (socket: WebSocket) => new Promise((resolve) => socket.on("close", resolve));

  expect(await codeOf(connect())).toBe(4429);
  // The listeners must be in place before the reclaim, or a tab closed during that request would
  // go unnoticed and the wait would never end.
  const closed = Promise.all(tabs.map(({ socket }) => codeOf(socket)));
  // Reclaiming names the tab that was refused. It closes all eight others with the same code, and
  // the next connection under this id is let in.
  expect(await session.reclaimRealtimeConnection(tab)).toBe(true);
  expect(await closed).toEqual(Array(8).fill(4429));
  const socket = connect();
  // A first message proves that the socket was accepted; if it were refused again, the test would
  // run out of time here.
  await new Promise((resolve) => socket.once("message", resolve));
});

// The event is handed straight to the switches, with nobody signed in. The error is thrown at the
// caller at once, so the call is wrapped in a function and nothing is awaited.
test("is loud about an event that breaks its record", () => {
  const event = { type: "typing.changed", organizationId: "haeon", channelId: "", active: true } as const;
  expect(() => server.switches.send({ ...event, user: { id: "user-ian", displayName: "손이안" } })).toThrow(
    /typing.changed.*does not match/,
  );
});

test("has a colleague read, type and answer when somebody writes to them", async () => {
  // Colleagues do nothing by themselves unless `isLively` is set, so the quiet server makes way
  // for a lively one. This has to happen before `become` and `listen`, which use the current
  // server; `afterEach` closes the new one.
  await server.close();
  server = await createLocalServer({ isLively: true });
  const { events } = await listen(become("김서연"));
  const { directMessages } = await bootstrap.getBootstrap();
  const direct = directMessages.find(({ displayName }) => displayName === "이하은");
  await messages.sendDirectMessage(direct?.id ?? "", { clientMessageId: randomUUID(), text: "시간 되세요?" });
  // Gives the author's name for events that carry a message and the type for the others. "이하은" in
  // the list therefore means that an answer has come.
  const heard = () =>
    events.flatMap((event) => ("message" in event ? event.message.author.displayName : event.type));
  // Neither order nor other events matter, only that all three have been heard. The longer timeout
  // leaves the colleague time to read and type, which the default of one second may not.
  await vi.waitFor(
    () =>
      expect(heard()).toEqual(
        expect.arrayContaining(["conversation.read.changed", "typing.changed", "이하은"]),
      ),
    { timeout: 4000 },
  );
});

/*
 * Runs commands against a mocked server and checks what follows: what opens, what is kept as a
 * draft or response, and what returns to the composer. Some mocks change the open conversation
 * before they answer, which stands for a reader who moves on while the request is under way. A
 * table for `leadsToField` checks which commands send further typing to another field.
 */
import { afterEach, expect, test, vi } from "vitest";
import * as api from "../../api/slash-commands";
import type { SlashCommandResponse } from "../../contracts/slash-commands";
import { openConversation } from "../../core/navigation/navigate";
import { aChannel, aDirectMessage, createTestCore } from "../../core/test-core";
import { getDraft } from "../drafts/drafts";
import { leadsToField } from "./command-texts";
import { executeSlashCommand } from "./execute-slash-command";
import { slashResponses } from "./responses";

vi.mock("../../api/slash-commands");

afterEach(() => vi.unstubAllGlobals());

/**
 * Asks for several things at once, a direct conversation, a poll and the drawing quiz, and returns
 * text for the composer, so one answer serves several tests.
 */
const response: SlashCommandResponse = {
  invocationId: "1b4e28ba-2fa1-41d2-883f-0016d3cca427",
  commandId: "command",
  trigger: "command",
  responseType: "ephemeral",
  text: "done",
  createdAt: "2026-03-02T01:00:00.000Z",
  composerText: "back to you",
  openDirectConversation: aDirectMessage("dm-new"),
  openPoll: true,
  openDrawingQuiz: true,
};

// `opened` holds the conversation shown at the end and the number of `commandAnswered` calls.
// Whoever stays lands in "dm-new" with one call; whoever left remains in "random" with none.
test.each([
  { where: "stays", leaves: false, opened: ["dm-new", 1] },
  { where: "has gone elsewhere", leaves: true, opened: ["random", 0] },
])("opens what a command asks for only while the reader $where", async ({ leaves, opened }) => {
  const commandAnswered = vi.fn();
  const core = createTestCore(
    {
      channels: [aChannel("general"), aChannel("random")],
      directMessages: [aDirectMessage("dm-old")],
    },
    "/channels/general",
    [{ on: { commandAnswered } }],
  );
  // The switch happens inside the request, so the command still starts in "general" and the check
  // after the answer sees "random".
  vi.mocked(api.executeConversationSlashCommand).mockImplementation(async () => {
    if (leaves) openConversation(core, "random", "channel");
    return response;
  });

  const execution = { command: "/command", clientInvocationId: response.invocationId };
  const { signal } = new AbortController();
  expect(
    await executeSlashCommand(
      core,
      "general",
      execution,
      { isStillWaiting: () => true, typed: undefined },
      signal,
    ),
  ).toBe("back to you");
  const { view, team } = core.state;
  expect([view.conversation?.id, commandAnswered.mock.calls.length]).toEqual(opened);
  // The new conversation heads the list in both cases, because it is added before the check of
  // where the reader is. The response is likewise kept under "general", where the command was run.
  expect(team.bootstrap.directMessages.map(({ id }) => id)).toEqual(["dm-new", "dm-old"]);
  expect(slashResponses.get(core)).toEqual({ general: [response] });
});

test("keeps what stands behind a name for that person, also for a writer who has gone elsewhere", async () => {
  const core = createTestCore({ channels: [aChannel("general"), aChannel("random")] }, "/channels/general");
  vi.mocked(api.executeConversationSlashCommand).mockImplementation(async () => {
    openConversation(core, "random", "channel");
    return response;
  });
  // Without "/dm" and the name, "지금 통화 돼요?" is left, and that becomes the draft.
  const execution = { command: "/dm @윤시우 지금 통화 돼요?", clientInvocationId: response.invocationId };
  const wait = { isStillWaiting: () => false, typed: undefined };
  await executeSlashCommand(core, "general", execution, wait, new AbortController().signal);
  expect(getDraft(core, { id: "dm-new" })?.text).toBe("지금 통화 돼요?");
  // Nothing opened by itself, so the offer is taken up here: its action first returns to "general"
  // and then opens the direct conversation.
  core.state.feedback.notices[0]?.action?.run();
  expect(core.state.view.conversation?.id).toBe("dm-new");
});

// "/dm" needs a name behind it before the field changes, while "/poll" leads on by itself.
test.each([
  ["/dm @윤시우", true],
  ["/msg @윤시우", true],
  ["/poll", true],
  ["/dm", false],
  ["/away", false],
])("what is typed behind %j is for another field: %j", (command, isForAnother) => {
  expect(leadsToField(command)).toBe(isForAnother);
});

// Text behind the first name comes back only from a member command and only if it does not start
// with "@": "어서 오세요" does, a second name does not. With a single name there is no such text, and
// "/status" uses all of its own.
test.each([
  ["/invite @윤시우 어서 오세요", "어서 오세요"],
  ["/invite @윤시우", null],
  ["/invite @윤시우 @장채원", null],
  ["/status 점심 먹는 중", null],
])("%j gives back %j, which it has no use for", async (command, unused) => {
  const core = createTestCore({ channels: [aChannel("general")] }, "/channels/general");
  // The server's `composerText` would take precedence over the unused text, so it is left out
  // here; without the direct conversation, the command does not navigate away either.
  const { composerText: _, openDirectConversation: __, ...answer } = response;
  vi.mocked(api.executeConversationSlashCommand).mockResolvedValue(answer);
  const execution = { command, clientInvocationId: response.invocationId };
  const wait = { isStillWaiting: () => true, typed: undefined };
  const { signal } = new AbortController();
  expect(await executeSlashCommand(core, "general", execution, wait, signal)).toBe(unused);
});

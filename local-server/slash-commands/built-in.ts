/*
 * Defines the built-in slash commands, each a title with a run function that takes an invocation
 * and returns an outcome. Some outcomes are a private text from answer, others a message for
 * everybody from say, a text for the composer or a conversation to open, and an empty one needs no
 * words. Bad arguments and missing rights are thrown as refusals by helpers, so the commands
 * themselves can assume valid input. The changes are made directly on shared people, seats and
 * channels.
 */
import { maxStatusTextLength } from "../../src/contracts/account";
import { maxMessageLength } from "../../src/contracts/fields";
import { addMember, removeMember, tellOfChange } from "../conversation/channels";
import { type ChannelState, managesChannel } from "../conversation/conversation";
import { openDirect, toDirect } from "../conversation/direct-messages";
import { checkMayPost, postMessage } from "../conversation/messages";
import type { TeamUser } from "../core/company";
import { forbidden, Refusal } from "../core/errors";
import { announcePresence } from "../core/presence";
import { sayTo } from "../core/say-to";
import { nameOf, toAuthor } from "../people/people";
import { type Command, commandsIn, type Invocation, type Outcome } from "./commands";

/** An answer that only the person sees. */
function answer({ company, user }: Invocation, korean: string, english: string): Outcome {
  return { text: sayTo(company.person(user.accountId), korean, english) };
}

function needArgument({ argument }: Invocation, korean: string, english: string): string {
  // An empty argument counts as missing, so callers get back a text with at least one character.
  if (argument) return argument;
  throw new Refusal(400, "SLASH_COMMAND_ARGUMENT_REQUIRED", korean, english);
}

function personIn({ company, user, argument }: Invocation): TeamUser {
  const [name = ""] = argument.replace(/^@/, "").split(/\s+/);
  const found = company
    .usersOf(user.teamId)
    .find(({ accountId }) =>
      [company.person(accountId).displayName, company.person(accountId).username].includes(name),
    );
  if (found) return found;
  throw new Refusal(
    400,
    "SLASH_COMMAND_ARGUMENT_REQUIRED",
    "사용자를 찾을 수 없습니다. @이름을 입력해 주세요.",
    "Nobody has this name. Enter an @name.",
  );
}

function managed({ conversation, user }: Invocation): ChannelState {
  // Checking the kind first also narrows the type, so callers get a channel whose fields they can
  // change.
  if (conversation.kind === "channel" && managesChannel(conversation, user)) return conversation;
  throw forbidden("Only managers of the channel may do this");
}

function setAvailability(invocation: Invocation, availability: "active" | "away"): Outcome {
  const { company, user } = invocation;
  company.person(user.accountId).profile.availability = availability;
  // The announcement follows the change, so that it can carry the new availability.
  announcePresence(company, user.accountId);
  return availability === "away"
    ? answer(invocation, "자리 비움으로 표시합니다.", "You are shown as away.")
    : answer(invocation, "온라인으로 표시합니다.", "You are shown as online.");
}

/** An answer that everybody sees, as a message of the person's. */
export function say({ company, conversation, user }: Invocation, text: string): Outcome {
  // The right to post is checked first, so a refusal leaves no message behind.
  checkMayPost(company, conversation, user);
  postMessage(company, conversation, toAuthor(company, user.id), { text });
  return { responseType: "in_channel" };
}

function changeChannel(invocation: Invocation, field: "purpose" | "header" | "displayName"): Outcome {
  // Rights are checked before the argument, so somebody who does not manage the channel is refused
  // for that reason even when the text is missing too.
  const channel = managed(invocation);
  channel[field] = needArgument(invocation, "새 내용을 함께 입력해 주세요.", "Enter the new text as well.");
  tellOfChange(invocation.company, channel);
  return answer(invocation, "채널 설정을 변경했습니다.", "The channel was changed.");
}

/** The commands that concern conversations and people. */
export const builtInCommands: Readonly<Record<string, Command>> = {
  help: {
    title: "명령어 도움말",
    run: (invocation) => {
      // The names are read when the command runs, so the help shows what is registered for this
      // company and not just the commands below.
      const triggers = [...commandsIn(invocation.company).keys()]
        .map((trigger) => `\`/${trigger}\``)
        .join(" ");
      return answer(invocation, `사용할 수 있는 명령어: ${triggers}`, `You can use: ${triggers}`);
    },
  },
  status: {
    title: "상태 메시지 설정",
    hint: "[메시지]",
    run(invocation) {
      const { company, user, argument } = invocation;
      // An empty argument clears the status, which is why this does not use needArgument. A longer
      // text is cut to the limit without a refusal.
      company.person(user.accountId).profile.statusText = argument.slice(0, maxStatusTextLength);
      return argument
        ? answer(invocation, "상태 메시지를 설정했습니다.", "Your status was set.")
        : answer(invocation, "상태 메시지를 지웠습니다.", "Your status was cleared.");
    },
  },
  away: { title: "자리 비움", run: (invocation) => setAvailability(invocation, "away") },
  online: { title: "온라인", run: (invocation) => setAvailability(invocation, "active") },
  dm: {
    title: "다이렉트 메시지 열기",
    hint: "@이름",
    run(invocation) {
      const { company, user } = invocation;
      // The person is looked up first, so an unknown name is refused before any conversation is
      // opened.
      const direct = openDirect(company, user, [personIn(invocation).id], null);
      return { openDirectConversation: toDirect(company, direct, user) };
    },
  },
  me: {
    title: "동작 표현",
    hint: "[내용]",
    // The underscores make the text italic in Markdown.
    run: (invocation) =>
      say(invocation, `_${needArgument(invocation, "내용을 입력해 주세요.", "Enter a text.")}_`),
  },
  shrug: {
    title: "어깨 으쓱",
    hint: "[내용]",
    // The template yields two backslashes before the first underscore and one before the second,
    // because Markdown takes one away from each group. Without an argument, trim removes the space
    // in front.
    run: (invocation) => say(invocation, `${invocation.argument} ¯\\\\_(ツ)\\_/¯`.trim()),
  },
  code: { title: "코드 블록 쓰기", run: ({ argument }) => ({ composerText: `\`\`\`\n${argument}\n\`\`\`` }) },
  who: {
    title: "참여자 보기",
    // Seats are kept by user id, so the ids are turned into names. The list is cut to the length
    // of a message, which can end it in the middle of a name in a large conversation.
    run: ({ company, conversation }) => ({
      text: [...conversation.seats.keys()]
        .map((id) => nameOf(company, id))
        .join(", ")
        .slice(0, maxMessageLength),
    }),
  },
  mute: {
    title: "알림 끄기",
    run(invocation) {
      // The seat belongs to the person's own place in the conversation, so the others there still
      // get their notifications.
      invocation.seat.muted = true;
      return answer(invocation, "이 대화의 알림을 껐습니다.", "Notifications of this conversation are off.");
    },
  },
  unmute: {
    title: "알림 켜기",
    run(invocation) {
      invocation.seat.muted = false;
      return answer(invocation, "이 대화의 알림을 켰습니다.", "Notifications of this conversation are on.");
    },
  },
  purpose: {
    title: "채널 목적 변경",
    hint: "[목적]",
    inChannels: true,
    run: (invocation) => changeChannel(invocation, "purpose"),
  },
  header: {
    title: "채널 헤더 변경",
    hint: "[헤더]",
    inChannels: true,
    run: (invocation) => changeChannel(invocation, "header"),
  },
  rename: {
    title: "채널 이름 변경",
    hint: "[이름]",
    inChannels: true,
    run: (invocation) => changeChannel(invocation, "displayName"),
  },
  invite: {
    title: "구성원 초대",
    hint: "@이름",
    inChannels: true,
    run(invocation) {
      const channel = managed(invocation);
      const { id } = personIn(invocation);
      // Somebody who already has a seat gets a friendly answer, and addMember is not called a
      // second time for them.
      if (channel.seats.has(id))
        return answer(invocation, "이미 참여 중인 구성원입니다.", "This person is in the channel already.");
      addMember(invocation.company, channel, invocation.user, id, "member");
      return {};
    },
  },
  kick: {
    title: "구성원 내보내기",
    hint: "@이름",
    inChannels: true,
    run(invocation) {
      // Arguments are evaluated from left to right, so the right to manage is checked before the
      // name is looked up.
      removeMember(invocation.company, managed(invocation), invocation.user, personIn(invocation).id);
      return {};
    },
  },
  // A tool of another company's that never answers in time.
  날씨: {
    title: "사무실 날씨",
    hint: "[지역]",
    custom: true,
    run() {
      // The refusal comes at once, without a real wait, so the client's handling of a timeout can
      // be seen right away.
      throw new Refusal(504, "SLASH_COMMAND_TIMEOUT", "The command did not answer in time");
    },
  },
};

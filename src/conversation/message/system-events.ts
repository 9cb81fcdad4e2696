/*
 * Picks the sentence for a channel event by its kind and fills in the author's name. Each case
 * hands t a Korean and an English wording, so a change to one needs the same change in the other.
 */
import type { Message } from "../../contracts/messages";
import type { Translate } from "../../language/translate";

/** Says in one sentence what happened in a channel. */
export function describeChannelSystemEvent(
  { systemEvent, author, text }: Pick<Message, "systemEvent" | "author" | "text">,
  t: Translate,
): string {
  const name = author.displayName;
  switch (systemEvent) {
    case "create":
      return t(`${name}님이 채널을 만들었습니다.`, `${name} created the channel.`);
    case "join":
      return t(`${name}님이 채널에 참여했습니다.`, `${name} joined the channel.`);
    // Here and for "remove" the text is the other person's name and not a sentence: author A with
    // text B gives "A invited B."
    case "invite":
      return t(`${name}님이 ${text}님을 초대했습니다.`, `${name} invited ${text}.`);
    case "leave":
      return t(`${name}님이 채널에서 퇴장했습니다.`, `${name} left the channel.`);
    case "remove":
      return t(`${name}님이 ${text}님을 채널에서 내보냈습니다.`, `${name} removed ${text} from the channel.`);
    case "archive":
      return t(`${name}님이 채널을 보관했습니다.`, `${name} archived the channel.`);
    case "restore":
      return t(`${name}님이 채널 보관을 해제했습니다.`, `${name} restored the channel.`);
    case "drawing_quiz_winner":
      return t(`🎨 그림 퀴즈 우승자는 ${name}님입니다.`, `🎨 ${name} won the drawing quiz.`);
    case "deleted":
      return t("<작성자에 의해 삭제되었습니다>", "<Deleted by the author>");
    // A kind without a case, such as "direct_call", shows its text as it stands.
    default:
      return text;
  }
}

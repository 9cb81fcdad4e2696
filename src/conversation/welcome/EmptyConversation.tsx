/*
 * Fills an empty conversation with a title and a line inviting the first message. It reads the
 * shown conversation and the onboarding from the store, and draws nothing when neither a channel
 * nor a direct message is shown.
 */
import { useSlice } from "../../core/context";
import { getShownChannel, getShownDirectMessage } from "../../core/navigation/view";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { ConversationWelcome } from "./ConversationWelcome";

/** Invites to the first message. The onboarding channel greets in its own words. */
export function EmptyConversation() {
  const t = useTranslate();
  const channel = useSlice(({ team, view }) => getShownChannel(team.bootstrap, view));
  const directMessage = useSlice(({ team, view }) => getShownDirectMessage(team.bootstrap, view));
  const onboarding = useSlice(({ team }) => team.onboarding);
  const name = (directMessage ?? channel)?.displayName;
  if (name === undefined) return null;
  // Onboarding words replace the general ones in their own channel alone. Elsewhere a channel
  // named "general" is titled with that name, a dot and the translated beginning.
  const greeting = onboarding !== undefined && onboarding.channelId === channel?.id ? onboarding : undefined;
  const beginning = t(directMessage ? "대화의 시작" : "채널의 시작");
  return (
    <ConversationWelcome
      label={beginning}
      mark={directMessage ? <Icon name="message" size={22} /> : "#"}
      title={greeting?.welcomeTitle ?? `${name} · ${beginning}`}
    >
      <p>{greeting?.welcomeDescription ?? t("첫 메시지를 남겨 대화를 시작하세요.")}</p>
    </ConversationWelcome>
  );
}

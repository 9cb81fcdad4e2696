/*
 * Shows a heading and a short text in a conversation without rows, once its first page has loaded.
 * The channel that the team's onboarding names gets the welcome texts from there; other
 * conversations get their name and an invitation to write.
 */
import "./ConversationStart.css";
import { type Language, translate } from "../../language/translate";
import { Icon } from "../../ui/Icon";
import { useSlice } from "../core/context";
import { getShownChannel, getShownDirectMessage } from "../state/view";
import type { TimelineRow } from "./rows";

/** What stands before the first message of a conversation. */
export function ConversationStart({ rows, language }: { rows: readonly TimelineRow[]; language: Language }) {
  const channel = useSlice(({ team, view }) => getShownChannel(team.bootstrap, view));
  const directMessage = useSlice(({ team, view }) => getShownDirectMessage(team.bootstrap, view));
  const onboarding = useSlice(({ team }) => team.onboarding);
  const isLoading = useSlice(({ timeline }) => timeline.loadingFirstPage);
  const conversation = directMessage ?? channel;
  // While the first page loads, empty rows do not yet mean an empty conversation. This return
  // stands after the hooks, because React needs them in the same order at each render.
  if (isLoading || conversation === undefined || rows.length > 0) return null;

  const isOnboarding = onboarding !== undefined && onboarding.channelId === channel?.id;
  const beginning = translate(language, directMessage ? "대화의 시작" : "채널의 시작");
  return (
    <div className="channel-intro">
      <span className="channel-intro-symbol" aria-hidden="true">
        {directMessage ? <Icon name="message" size={22} /> : "#"}
      </span>
      <h2>{isOnboarding ? onboarding.welcomeTitle : `${conversation.displayName} · ${beginning}`}</h2>
      <p>
        {isOnboarding
          ? onboarding.welcomeDescription
          : translate(language, "첫 메시지를 남겨 대화를 시작하세요.")}
      </p>
    </div>
  );
}

/*
 * Chooses what opens the conversation on screen from the team, view and timeline state and the
 * rows passed in. Nothing shows while the first page loads. A new channel outside onboarding gets
 * its lazily loaded welcome; otherwise a direct message gets its introduction, joined by the
 * invitation to write if no rows exist.
 */
import { Suspense } from "react";
import { useSlice } from "../../core/context";
import { getShownChannel, getShownDirectMessage } from "../../core/navigation/view";
import { lazyScreen } from "../../lib/lazy";
import type { TimelineRow } from "../timeline/rows";
import { DirectMessageWelcome } from "./DirectMessageWelcome";
import { EmptyConversation } from "./EmptyConversation";

const ChannelWelcome = lazyScreen(
  () => import("./ChannelWelcome"),
  (module) => module.ChannelWelcome,
);

/** What stands above the messages of a conversation, or in their place. */
export function ConversationStart({ rows }: { rows: readonly TimelineRow[] }) {
  const channel = useSlice(({ team, view }) => getShownChannel(team.bootstrap, view));
  const directMessage = useSlice(({ team, view }) => getShownDirectMessage(team.bootstrap, view));
  // Without an onboarding and a shown channel both sides are undefined and this is true, so the
  // test below also asks for a channel.
  const isOnboarding = useSlice(({ team }) => team.onboarding?.channelId === channel?.id);
  const isLoading = useSlice(({ timeline }) => timeline.loadingFirstPage);
  const hasOlder = useSlice(({ timeline }) => timeline.hasOlder);
  if (isLoading) return null;
  // An empty list passes too, so a conversation without rows counts as new.
  const isNew = !hasOlder && rows.every(({ message }) => message.systemEvent !== undefined);
  if (channel !== undefined && !isOnboarding && isNew) {
    const creation = rows.find(({ message }) => message.systemEvent === "create")?.message;
    return (
      <Suspense>
        <ChannelWelcome channel={channel} creation={creation} />
      </Suspense>
    );
  }
  return (
    <>
      {directMessage && <DirectMessageWelcome conversation={directMessage} />}
      {isNew && rows.length === 0 && <EmptyConversation />}
    </>
  );
}

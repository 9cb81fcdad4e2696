/*
 * Chooses what introduces a conversation, from its kind, its loaded rows and whether older ones
 * remain. A new channel gets the full channel welcome in place of everything else. A direct
 * message has its header at all times once the first page is in, and an introduction besides while
 * it has no rows. The onboarding channel is kept from the channel welcome and gets the
 * introduction instead, with its own greeting.
 */
import { Suspense } from "react";
import type { Channel, DirectConversation } from "../../contracts/conversations";
import { useCore, useSlice } from "../../core/context";
import { getShownChannel, getShownDirectMessage } from "../../core/navigation/view";
import { changeChannelSettings, toggleDirectMessageFavorite } from "../../core/team/conversations";
import { canManageConversation } from "../../core/team/rights";
import { useTranslate } from "../../language/useTranslate";
import { getDirectMessageIdentity } from "../../lib/direct-messages";
import { type ClockSettings, dateTimeFormat } from "../../lib/format";
import { lazyScreen } from "../../lib/lazy";
import { editChannel } from "../../panels/channels/feature";
import { openInfo } from "../../panels/info/feature";
import { Icon } from "../../ui/Icon";
import { ConversationWelcome } from "../welcome/ConversationWelcome";
import { DirectMessageWelcome } from "../welcome/DirectMessageWelcome";
import type { TimelineRow } from "./rows";

/**
 * Loaded only when a new channel is drawn; the Suspense in NewChannel shows nothing until then.
 */
const ChannelWelcome = lazyScreen(
  () => import("../welcome/ChannelWelcome"),
  (module) => module.ChannelWelcome,
);

interface ConversationStartProps {
  rows: readonly TimelineRow[];
  clock: ClockSettings;
}

/** What stands above the messages of a conversation, or in their place. */
export function ConversationStart({ rows, clock }: ConversationStartProps) {
  const channel = useSlice(({ team, view }) => getShownChannel(team.bootstrap, view));
  const directMessage = useSlice(({ team, view }) => getShownDirectMessage(team.bootstrap, view));
  // With neither an onboarding nor a shown channel, both sides are undefined and this is true. It
  // therefore means something only together with the check for a channel below.
  const isOnboarding = useSlice(({ team }) => team.onboarding?.channelId === channel?.id);
  const isLoading = useSlice(({ timeline }) => timeline.loadingFirstPage);
  const hasOlder = useSlice(({ timeline }) => timeline.hasOlder);
  // Rows are not yet complete here, and an empty list would pass for a new conversation.
  if (isLoading) return null;
  // System events do not count as messages: a channel with only its "create" row is still new, and
  // one written message ends that. An empty list passes too, since every holds for no rows. Older
  // pages must be ruled out because they could contain written messages.
  const isNew = !hasOlder && rows.every(({ message }) => message.systemEvent !== undefined);
  if (channel !== undefined && !isOnboarding && isNew) {
    return <NewChannel channel={channel} rows={rows} clock={clock} />;
  }
  // An onboarding channel that already has a system event draws nothing here, because the
  // introduction asks for no rows at all.
  return (
    <>
      {directMessage && <DirectMessageStart conversation={directMessage} />}
      {isNew && rows.length === 0 && <Introduction />}
    </>
  );
}

/**
 * Whose identity to show is worked out from the reader's own id and account id.
 */
function DirectMessageStart({ conversation }: { conversation: DirectConversation }) {
  const core = useCore();
  const { id, accountId } = useSlice(({ team }) => team.bootstrap.user);
  return (
    <DirectMessageWelcome
      conversation={conversation}
      identity={getDirectMessageIdentity(conversation, id, accountId)}
      onToggleFavorite={() => void toggleDirectMessageFavorite(core)}
      onViewMembers={() => openInfo(core, "members")}
    />
  );
}

function NewChannel({ channel, rows, clock }: ConversationStartProps & { channel: Channel }) {
  const core = useCore();
  // One of the props below calls useSlice, which is a hook: no early return or condition may come
  // before it.
  return (
    <Suspense>
      <ChannelWelcome
        channel={channel}
        creationEvent={rows.find(({ message }) => message.systemEvent === "create")?.message}
        dateTimeFormat={dateTimeFormat("date-time", clock)}
        canManage={useSlice(canManageConversation)}
        onToggleFavorite={() => void changeChannelSettings(core, { favorite: !channel.favorite })}
        onAddMember={() => openInfo(core, "members")}
        onEditHeader={() => editChannel(core, channel, "header")}
        onNotifications={() => openInfo(core, "notifications")}
      />
    </Suspense>
  );
}

/** The onboarding channel greets in its own words. */
function Introduction() {
  const t = useTranslate();
  const channel = useSlice(({ team, view }) => getShownChannel(team.bootstrap, view));
  const directMessage = useSlice(({ team, view }) => getShownDirectMessage(team.bootstrap, view));
  const onboarding = useSlice(({ team }) => team.onboarding);
  const name = (directMessage ?? channel)?.displayName;
  // Neither a channel nor a direct message was found, so there is nothing to name.
  if (name === undefined) return null;
  // The test for undefined is needed: without an onboarding and a channel, the two ids would match
  // as undefined.
  const greeting = onboarding !== undefined && onboarding.channelId === channel?.id ? onboarding : undefined;
  // Serves as the label and as the end of the default title, so a channel named "general" reads
  // "general · 채널의 시작". A greeting replaces the title but not the label.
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

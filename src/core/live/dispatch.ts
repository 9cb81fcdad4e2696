import type { RealtimeEventOf, RealtimeEventType } from "../../contracts/realtime";
import { runApart } from "../../lib/run-apart";
import type { Core } from "../core";
import { receiveDeletion, receiveMessage, receiveReaction, updateMessage } from "../messages/message-events";
import { receiveOwnReading } from "../messages/read";
import { isOpenConversation } from "../navigation/view";
import { receivePresenceChange, receiveTyping } from "../people/people-events";
import { reloadBootstrapSoon } from "../team/load";
import { markTeamUnread } from "../team/teams";
import { catchUp } from "./catch-up";

type Handler<Type extends RealtimeEventType> = (core: Core, event: RealtimeEventOf<Type>) => unknown;

/** Handles only what happens in the conversation on screen: the others are loaded when they open. */
function whenOpen<Event extends { channelId: string }>(handle: (core: Core, event: Event) => unknown) {
  return (core: Core, event: Event) => {
    if (isOpenConversation(core.state.view, event.channelId)) handle(core, event);
  };
}

/** What concerns a single feature is missing here: the feature takes it by itself. */
const handlers: { [Type in RealtimeEventType]?: Handler<Type> } = {
  "session.ready": catchUp,
  "message.created": receiveMessage,
  "message.updated": updateMessage,
  "message.deleted": receiveDeletion,
  "message.reaction.changed": receiveReaction,
  "conversation.read.synced": receiveOwnReading,
  "conversation.resync.required": whenOpen((core) => core.services.scheduleResync("refresh")),
  "typing.changed": whenOpen(receiveTyping),
  "presence.changed": receivePresenceChange,
  "account.context.changed": (core) => core.services.refreshTeamsAndInvitations(),
  "notification.created": (core, { organizationId, notificationId }) => {
    // Mails are the person's own, whichever of their teams the server names.
    const isMail = notificationId.startsWith("mail:");
    if (!isMail && organizationId !== core.organizationId) markTeamUnread(core, organizationId);
  },
  "direct.visibility.changed": reloadBootstrapSoon,
  "channel.access.changed": reloadBootstrapSoon,
  "user.access.revoked": followRevokedAccess,
};

/** Leaves a team that has been closed to the person; of the others, the list tells what is left. */
function followRevokedAccess(
  core: Core,
  { organizationId, userId }: RealtimeEventOf<"user.access.revoked">,
): void {
  if (organizationId !== core.organizationId) core.services.refreshTeamsAndInvitations();
  else if (userId === core.userId) core.props.onTeamLost();
}

/** Leads an event of the server to what it changes. */
export function dispatchRealtimeEvent<Type extends RealtimeEventType>(
  core: Core,
  event: RealtimeEventOf<Type>,
): void {
  const handle: Handler<Type> | undefined = handlers[event.type];
  runApart(() => handle?.(core, event));
  core.parts.tell(({ events }) => events?.[event.type]?.(core, event));
}

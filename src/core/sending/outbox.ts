import type { Message, SendMessageRequest } from "../../contracts/messages";
import type { Core } from "../core";
import type { OpenConversation } from "../navigation/view";

/**
 * Takes the person's messages in the server's place where a device keeps them until it has a connection. What it does not
 * take goes back to its composer.
 */
export interface Outbox {
  /** Gives the server's message, or nothing when this one is kept here and sent later. */
  send(
    core: Core,
    conversation: OpenConversation,
    request: SendMessageRequest,
    signal: AbortSignal,
  ): Promise<Message | undefined>;
  /** Whether it may hold messages that would be lost if the person left the team. */
  mayHoldMessages(core: Core): boolean;
}

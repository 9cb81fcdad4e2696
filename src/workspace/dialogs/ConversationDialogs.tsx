/*
 * Renders each group of dialogs inside its own Suspense boundary, so one that waits for its code
 * leaves the others on screen.
 */
import { Suspense } from "react";
import { ChannelDialogs } from "./ChannelDialogs";
import { MessageDialogs } from "./MessageDialogs";
import { MobileConversationMenu } from "./MobileConversationMenu";
import { PostingDialogs } from "./PostingDialogs";

/**
 * The groups render in this order, and their names become the React keys.
 */
const groups = { MobileConversationMenu, MessageDialogs, PostingDialogs, ChannelDialogs };

/** The dialogs that something in or beside a conversation opens. */
export function ConversationDialogs() {
  return Object.entries(groups).map(([name, Group]) => (
    <Suspense key={name}>
      <Group />
    </Suspense>
  ));
}

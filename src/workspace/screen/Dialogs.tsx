import { Suspense } from "react";
import { ChannelDialogs } from "./ChannelDialogs";
import { MessageDialogs } from "./MessageDialogs";
import { MobileConversationMenu } from "./MobileConversationMenu";
import { PersonalDialogs } from "./PersonalDialogs";
import { PostingDialogs } from "./PostingDialogs";
import { ProductDialogs } from "./ProductDialogs";

// Each group waits by itself: a dialog whose code is on its way must not hide one that is open.
const groups = {
  MobileConversationMenu,
  MessageDialogs,
  PostingDialogs,
  ChannelDialogs,
  ProductDialogs,
  PersonalDialogs,
};

/**
 * Every dialog that the workspace can open; each shows while the state names what it is about. Those that a shortcut
 * opens to be typed into are here from the start: the first letters must not land in the composer.
 */
export function Dialogs() {
  return Object.entries(groups).map(([name, Group]) => (
    <Suspense key={name}>
      <Group />
    </Suspense>
  ));
}

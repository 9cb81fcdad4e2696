import { Suspense } from "react";
import { ChannelDialogs } from "./ChannelDialogs";
import { MessageDialogs } from "./MessageDialogs";
import { MobileConversationMenu } from "./MobileConversationMenu";
import { PersonalDialogs } from "./PersonalDialogs";
import { PostingDialogs } from "./PostingDialogs";
import { ProductDialogs } from "./ProductDialogs";

/** Every dialog that the workspace can open; each shows while the state names what it is about. */
export function Dialogs() {
  return (
    <Suspense>
      <MobileConversationMenu />
      <MessageDialogs />
      <PostingDialogs />
      <ChannelDialogs />
      <ProductDialogs />
      <PersonalDialogs />
    </Suspense>
  );
}

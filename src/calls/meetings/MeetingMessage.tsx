import { type ReactNode, Suspense } from "react";
import { isMeetingMessage } from "../../contracts/meetings";
import type { Message } from "../../contracts/messages";
import { lazyScreen } from "../../lib/lazy";

const MeetingCard = lazyScreen(
  () => import("./MeetingCard"),
  (module) => module.MeetingCard,
);

/** The way into a meeting in the place of the message that invites to it. */
export function MeetingMessage({ message, children }: { message: Message; children: ReactNode }) {
  if (!isMeetingMessage(message.text)) return children;
  return (
    <Suspense fallback={children}>
      <MeetingCard message={message}>{children}</MeetingCard>
    </Suspense>
  );
}

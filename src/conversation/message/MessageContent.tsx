/*
 * Chooses by systemEvent between an ordinary body and the line of a channel event, and puts the
 * edit mark and the reactions below either. An ordinary body passes through the features' cards on
 * its way; an event goes round them.
 */
import { type ReactNode, Suspense } from "react";
import type { Message } from "../../contracts/messages";
import { Apart } from "../../core/Apart";
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { dateTimeFormat } from "../../lib/format";
import { lazyScreen } from "../../lib/lazy";
import { MessageReactions } from "../reactions/MessageReactions";
import { MessageBody } from "./MessageBody";
import { useMessageSettings } from "./MessageSettings";

/**
 * Fetched when the first event is drawn. The Suspense around it has no fallback, so its place
 * stays empty until then.
 */
const ChannelSystemMessage = lazyScreen(
  () => import("./ChannelSystemMessage"),
  (module) => module.ChannelSystemMessage,
);

/** What a message says and what others felt about it, as the conversation and its thread both show it. */
export function MessageContent({ message }: { message: Message }) {
  const t = useTranslate();
  const { clock } = useMessageSettings();
  const { editedAt, systemEvent } = message;
  return (
    <>
      {systemEvent === undefined ? (
        <Apart subject={message}>
          <FeatureCards message={message}>
            <MessageBody message={message} />
          </FeatureCards>
        </Apart>
      ) : (
        <Suspense>
          <ChannelSystemMessage message={message} />
        </Suspense>
      )}
      {editedAt && (
        <span
          className="message-edited"
          title={dateTimeFormat("short-date-time", clock).format(Date.parse(editedAt))}
        >
          {t("수정됨")}
        </span>
      )}
      <MessageReactions message={message} />
    </>
  );
}

/** Lets each feature put a card of its own in the place of its messages. */
function FeatureCards({ message, children }: { message: Message; children: ReactNode }) {
  const { features } = useCore();
  let content = children;
  // Goes backwards so that the first feature ends up outermost: with cards A and B in that order,
  // B wraps the body and A wraps B. toReversed makes a copy, so the shared list keeps its order.
  for (const { messageCard: Card } of features.toReversed()) {
    if (Card) content = <Card message={message}>{content}</Card>;
  }
  return content;
}

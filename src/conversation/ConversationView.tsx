import "./ConversationView.css";
import { Suspense } from "react";
import { useSlice } from "../core/context";
import { useComposerCovered } from "../core/navigation/useComposerCovered";
import { isConversationCovered } from "../core/navigation/view";
import { Place } from "../core/Place";
import { useTranslate } from "../language/useTranslate";
import { lazyScreen } from "../lib/lazy";
import { isTouchScreen } from "../lib/screen";
import { ComposerArea } from "./composer/ComposerArea";
import { ConversationHeader } from "./header/ConversationHeader";
import { MessageSettingsProvider } from "./message/MessageSettings";
import { TouchedMessageBar } from "./message-actions/feature";
import { MessageList } from "./timeline/MessageList";

const JumpToLatest = lazyScreen(
  () => import("./timeline/JumpToLatest"),
  (module) => module.JumpToLatest,
);

/** The open conversation. It stays mounted under other views: its composer holds files and edits that no draft keeps. */
export function ConversationView() {
  const t = useTranslate();
  const isCovered = useSlice(({ view }) => isConversationCovered(view));
  // At a found message the list itself leads back.
  const isFarFromLatest = useSlice(
    ({ timeline, view }) => timeline.farFromLatest && view.target === undefined,
  );
  // On small screens it lies under any open panel, where nobody must write or press anything unseen.
  const isInert = useComposerCovered();
  return (
    <section
      className={isCovered ? "conversation workspace-view-hidden" : "conversation"}
      aria-label={t("대화")}
      hidden={isCovered}
      inert={isInert}
    >
      <ConversationHeader />
      <Place name="conversationTop" />
      <MessageSettingsProvider>
        <MessageList />
      </MessageSettingsProvider>
      {isFarFromLatest && (
        <Suspense>
          <JumpToLatest />
        </Suspense>
      )}
      {isTouchScreen() && (
        <Suspense>
          <TouchedMessageBar surface="timeline" />
        </Suspense>
      )}
      <ComposerArea />
    </section>
  );
}

/*
 * Holds the text and files of a message being written, hands the text out as a draft and sends
 * both on submit. Typing restarts a short timer that reports the draft; leaving the page, a flush
 * event and unmounting report it at once. Files are never part of the draft, so they live only as
 * long as this component.
 */
import { useEffect, useRef, useState } from "react";
import type { MessagePriority } from "../../contracts/messages";
import { flushDraftsEvent } from "../../lib/update-restart";
import { createUuidV4 } from "../../lib/uuid";
import type { SendOptions } from "../operations/send";
import type { DraftContent } from "../state/drafts";

interface MessageComposerProps {
  conversationName: string;
  initialDraft?: DraftContent | undefined;
  onDraftChange?: (draft: DraftContent) => void;
  onSend: (text: string, files: readonly File[], options: SendOptions) => Promise<void>;
  onTypingChange: (active: boolean) => void;
  [other: string]: unknown;
}

/** Until the conversation folder has its own. */
export function MessageComposer(props: MessageComposerProps) {
  const [text, setText] = useState(props.initialDraft?.text ?? "");
  const [files, setFiles] = useState<File[]>([]);
  // The listeners below are registered once and keep the handOut of the first render. Reading
  // through this ref, which is refreshed on every render, gives them the current text and callback
  // instead of the first ones.
  const latest = useRef({ text, props });
  latest.current = { text, props };
  const handOut = () => {
    const priority: MessagePriority = "standard";
    latest.current.props.onDraftChange?.({ text: latest.current.text, priority });
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: stand-in
  useEffect(() => {
    // Each change of text cancels the previous timer, so a draft goes out 150 ms after the last
    // change. The first mount also reports the initial text once.
    const timer = setTimeout(handOut, 150);
    return () => clearTimeout(timer);
  }, [text]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: stand-in
  useEffect(() => {
    // The capture flag must be the same when removing, or the listener would stay behind.
    addEventListener("pagehide", handOut, true);
    addEventListener(flushDraftsEvent, handOut);
    return () => {
      removeEventListener("pagehide", handOut, true);
      removeEventListener(flushDraftsEvent, handOut);
      // Unmounting has cancelled the timer, so this call delivers what was typed in the last 150
      // ms.
      handOut();
    };
  }, []);
  const submit = async () => {
    // Text of nothing but spaces counts as empty, but with a file attached it is still sent, as an
    // empty string.
    if (text.trim() === "" && files.length === 0) return;
    const options: SendOptions = {
      clientMessageId: createUuidV4(),
      priority: "standard",
      allowNonMemberMentions: false,
      confirmChannelMention: false,
    };
    // If this rejects, the two resets below do not run and the text and files stay in the form.
    await props.onSend(text.trim(), files, options);
    setText("");
    setFiles([]);
  };
  return (
    <form
      onSubmit={(event) => {
        event.preventDefault();
        void submit();
      }}
    >
      <textarea
        id="message-input"
        aria-label={`${props.conversationName} · 메시지 보내기`}
        value={text}
        onChange={(event) => {
          setText(event.target.value);
          props.onTypingChange(true);
        }}
        onKeyDown={(event) => {
          if (event.key !== "Enter" || event.shiftKey) return;
          event.preventDefault();
          void submit();
        }}
      />
      <input type="file" multiple onChange={(event) => setFiles([...(event.target.files ?? [])])} />
    </form>
  );
}

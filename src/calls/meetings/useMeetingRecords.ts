/*
 * Loads a meeting's record by turning each wish into a new question, whose change makes the effect
 * ask the server. The answer replaces the shown page or is joined to it, and a newer question
 * overtakes the one before.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { getMeetingRecords, type MeetingPlace } from "../../api/meetings";
import type { MeetingRecordKind, MeetingRecordPage } from "../../contracts/meetings";

const longestWaitMs = 20_000;

interface Question {
  readonly sessionId?: string | undefined;
  readonly cursor?: string | undefined;
}

/** Puts a further page behind the entries that are shown already. */
function join(shown: MeetingRecordPage | undefined, page: MeetingRecordPage, { cursor }: Question) {
  // Joins only a ready answer to a question with a cursor, and only within the same session;
  // anything else replaces what is shown.
  const isFurther = cursor !== undefined && page.status === "ready" && page.sessionId === shown?.sessionId;
  if (!isFurther || !shown) return page;
  // Pages may overlap: a, b followed by b, c gives a, b, c.
  const known = new Set(shown.entries.map(({ id }) => id));
  return { ...page, entries: [...shown.entries, ...page.entries.filter(({ id }) => !known.has(id))] };
}

/** What is kept of a meeting, session by session and page by page. */
export function useMeetingRecords(
  { conversationId, messageId }: MeetingPlace,
  kind: MeetingRecordKind,
  initialSessionId: string | undefined,
) {
  const [question, setQuestion] = useState<Question>({ sessionId: initialSessionId });
  const [page, setPage] = useState<MeetingRecordPage>();
  const [progress, setProgress] = useState<"loading" | "failed" | "done">("loading");
  const show = useEffectEvent((answer: MeetingRecordPage) => setPage(join(page, answer, question)));

  useEffect(() => {
    const overtaken = new AbortController();
    // Running out of time aborts only the combined signal, so it still counts as a failure, while
    // an overtaken request stays silent.
    const signal = AbortSignal.any([overtaken.signal, AbortSignal.timeout(longestWaitMs)]);
    setProgress("loading");
    getMeetingRecords({ conversationId, messageId }, { kind, ...question }, signal).then(
      (answer) => {
        if (overtaken.signal.aborted) return;
        show(answer);
        setProgress("done");
      },
      () => {
        if (!overtaken.signal.aborted) setProgress("failed");
      },
    );
    return () => overtaken.abort();
  }, [conversationId, messageId, kind, question]);

  return {
    page,
    progress,
    sessionId: question.sessionId ?? page?.sessionId,
    chooseSession(sessionId: string) {
      // Empties the list at once but keeps the sessions, so the choice remains on screen while
      // loading.
      setPage((shown) => shown && { ...shown, sessionId, entries: [], nextCursor: null });
      setQuestion({ sessionId });
    },
    // Names the session of the page, as the first question may have left it open.
    loadMore: () => setQuestion({ sessionId: page?.sessionId, cursor: page?.nextCursor ?? undefined }),
    // The copy is equal in content but a new object, which is what runs the effect again.
    retry: () => setQuestion({ ...question }),
  };
}

import { useMemo, useState } from "react";
import { listDirectMessageCandidates } from "../../api/own-conversations";
import { useCore, useSlice } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { loadChunkWithRetry } from "../../lib/lazy";
import { useAction } from "../../ui/useAction";
import { useAnswer } from "../../ui/useAnswer";
import { createDirectMessage } from "../direct-messages/direct-messages";

/** All whom one may write to, and the way to search through them. */
async function loadPeople() {
  const [candidates, { searchDirectMessageCandidates }] = await Promise.all([
    listDirectMessageCandidates(),
    loadChunkWithRetry(() => import("../switcher/quick-switcher")),
  ]);
  return { candidates, search: searchDirectMessageCandidates };
}

/** The people whom the query finds and who have no conversation with the user yet, and the way to begin one. */
export function usePeopleSearch(query: string, onStarted: () => void) {
  const t = useTranslate();
  const core = useCore();
  const directMessages = useSlice(({ team }) => team.bootstrap.directMessages);
  const isSearching = query.trim() !== "";
  const people = useAnswer(isSearching ? "people" : undefined, loadPeople);
  const found = useMemo(
    () =>
      people.answer?.search({
        directMessages,
        candidates: people.answer.candidates,
        currentUserId: core.userId,
        currentUserAccountId: core.accountKey,
        query,
      }) ?? [],
    [directMessages, people.answer, core, query],
  );

  const { run, running, error, setError } = useAction(
    async (userId: string, asked: string) => {
      await createDirectMessage(core, { participantUserIds: [userId] });
      return asked;
    },
    () => t("다이렉트 메시지를 만들지 못했습니다."),
    // They may be looking for somebody else by then.
    (asked) => asked === query && onStarted(),
  );
  const [startQuery, setStartQuery] = useState(query);
  if (startQuery !== query) {
    setStartQuery(query);
    setError(undefined);
  }
  return {
    found,
    isPending: people.isPending && people.answer === undefined,
    hasFailed: people.failure !== undefined,
    retry: people.reload,
    startingId: running?.[0],
    startError: error,
    start: (userId: string) => void run(userId, query),
  };
}

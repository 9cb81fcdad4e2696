import { useMemo, useState } from "react";
import { listDirectMessageCandidates } from "../../api/conversations";
import { useCore, useSlice } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { searchDirectMessageCandidates } from "../../lib/quick-switcher";
import { useAction } from "../../ui/useAction";
import { useAnswer } from "../../ui/useAnswer";
import { createDirectMessage } from "../direct-messages/direct-messages";

/** The people whom the query finds and who have no conversation with the user yet, and the way to begin one. */
export function usePeopleSearch(query: string, onStarted: () => void) {
  const t = useTranslate();
  const core = useCore();
  const directMessages = useSlice(({ team }) => team.bootstrap.directMessages);
  const isSearching = query.trim() !== "";
  const candidates = useAnswer(isSearching ? "people" : undefined, listDirectMessageCandidates);
  const found = useMemo(
    () =>
      searchDirectMessageCandidates({
        directMessages,
        candidates: candidates.answer ?? [],
        currentUserId: core.userId,
        currentUserAccountId: core.accountKey,
        query,
      }),
    [directMessages, candidates.answer, core, query],
  );

  const { run, running, error, setError } = useAction(
    (userId: string) => createDirectMessage(core, { participantUserIds: [userId] }),
    () => t("다이렉트 메시지를 만들지 못했습니다."),
    onStarted,
  );
  const [startQuery, setStartQuery] = useState(query);
  if (startQuery !== query) {
    setStartQuery(query);
    setError(undefined);
  }
  return {
    found,
    isPending: candidates.isPending,
    hasFailed: candidates.failure !== undefined,
    startingId: running?.[0],
    startError: error,
    start: (userId: string) => void run(userId),
  };
}

/*
 * Finds people to write to while a search runs, and starts a conversation with the chosen one. The
 * candidates are fetched once when the query becomes non-blank and are then filtered locally for
 * each further letter. Clearing the query or changing the organization drops them, so the next
 * search fetches again.
 */
import { useEffect, useMemo, useState } from "react";
import { listDirectMessageCandidates } from "../../api/conversations";
import type { DirectParticipant } from "../../contracts/conversations";
import { translate } from "../../language/translate";
import { searchDirectMessageCandidates } from "../../lib/quick-switcher";
import { useAction } from "../../ui/useAction";
import type { ConversationSidebarProps } from "./props";

interface Candidates {
  status: "idle" | "loading" | "ready" | "failed";
  people: DirectParticipant[];
}

/**
 * These two are constants so that `people` remains the same array from render to render; a new one
 * each time would make the `useMemo` below search again.
 */
const idle: Candidates = { status: "idle", people: [] };
const loading: Candidates = { status: "loading", people: [] };

/** Whom the person could write to, fetched afresh whenever a search begins. */
function useCandidates(organizationId: string, isSearching: boolean): Candidates {
  const [loaded, setLoaded] = useState<Candidates & { organizationId: string }>();
  useEffect(() => {
    if (!isSearching) return;
    // The request itself is not cancelled, so an answer that comes after the cleanup is dropped
    // here instead of bringing back old people.
    let isWanted = true;
    const finish = (status: Candidates["status"], people: DirectParticipant[]) => {
      if (isWanted) setLoaded({ organizationId, status, people });
    };
    listDirectMessageCandidates().then(
      (people) => finish("ready", people),
      () => finish("failed", []),
    );
    return () => {
      isWanted = false;
      setLoaded(undefined);
    };
  }, [organizationId, isSearching]);

  if (!isSearching) return idle;
  // Right after a change of organization, a render still sees the old list, because the effect's
  // cleanup runs later. Comparing the id shows "loading" in that render rather than people of the
  // other organization.
  return loaded?.organizationId === organizationId ? loaded : loading;
}

/** The people whom the query finds and who have no conversation with the user yet, and the way to begin one. */
export function usePeopleSearch(props: ConversationSidebarProps, query: string, onStarted: () => void) {
  const { directMessages, currentUserId, currentUserAccountId, language } = props;
  const { status, people } = useCandidates(props.organizationId, query.trim() !== "");
  const found = useMemo(
    () =>
      searchDirectMessageCandidates({
        directMessages,
        candidates: people,
        currentUserId,
        currentUserAccountId,
        query,
      }),
    [directMessages, people, currentUserId, currentUserAccountId, query],
  );

  const [startingId, setStartingId] = useState<string>();
  const { run, busy, error, setError } = useAction(
    props.onStartDirectMessage,
    () => translate(language, "다이렉트 메시지를 만들지 못했습니다."),
    onStarted,
  );
  const [startQuery, setStartQuery] = useState(query);
  // Setting state during the render makes React render again at once, so an error from the
  // previous query is not shown beside the new one.
  if (startQuery !== query) {
    setStartQuery(query);
    setError(undefined);
  }
  return {
    status,
    found,
    startingId: busy ? startingId : undefined,
    startError: error,
    // The id is remembered before the run so that the list can mark the row in question; it is
    // handed out just while the action is busy, so it need not be cleared afterwards.
    start(userId: string) {
      setStartingId(userId);
      void run(userId);
    },
  };
}

/*
 * Loads people the first time the caller passes true, then keeps the answer for as long as the
 * component is mounted. The wish latches in state and starts the effect; while no answer is
 * stored, the status is derived from that latch.
 */
import { useEffect, useState } from "react";
import { listDirectMessageCandidates } from "../../api/conversations";
import type { DirectParticipant } from "../../contracts/conversations";

interface Candidates {
  people: DirectParticipant[];
  status: "idle" | "loading" | "ready" | "failed";
}

/** Whom the person could write to, asked for once, when it is first wanted. */
export function useMessageCandidates(isWanted: boolean): Candidates {
  const [answer, setAnswer] = useState<Candidates>();
  const [wasWanted, setWasWanted] = useState(isWanted);
  // Once true it stays true, so a later false neither drops the people nor asks again.
  if (isWanted && !wasWanted) setWasWanted(true);

  useEffect(() => {
    if (!wasWanted) return;
    let isOpen = true;
    // After unmounting, the cleanup has set isOpen to false and a late answer is dropped.
    const finish = (status: Candidates["status"], people: DirectParticipant[]) => {
      if (isOpen) setAnswer({ status, people });
    };
    listDirectMessageCandidates().then(
      (people) => finish("ready", people),
      () => finish("failed", []),
    );
    return () => {
      isOpen = false;
    };
  }, [wasWanted]);

  return answer ?? (wasWanted ? loading : idle);
}

const idle: Candidates = { status: "idle", people: [] };
const loading: Candidates = { status: "loading", people: [] };

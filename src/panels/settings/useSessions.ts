import { useCallback, useEffect, useRef, useState } from "react";
import { listSessions } from "../../api/session";
import type { Session } from "../../contracts/account";

/** The person's sessions, from the server at every `load`; a failure keeps the known ones. */
export function useSessions() {
  const [sessions, setSessions] = useState<Session[]>();
  const [error, setError] = useState<string>();
  const newest = useRef<Promise<Session[]>>(undefined);

  const load = useCallback(async () => {
    const request = listSessions();
    newest.current = request;
    setError(undefined);
    try {
      const listed = await request;
      // An older answer still names what has ended since.
      if (request === newest.current) setSessions(listed);
    } catch {
      if (request === newest.current) setError("로그인 세션을 불러오지 못했습니다.");
    }
  }, []);
  useEffect(() => {
    void load();
  }, [load]);

  return { sessions, error, setError, load };
}

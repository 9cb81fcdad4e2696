import { useEffect, useEffectEvent, useState } from "react";
import { mailApi } from "../../api/mail";
import type { MailColleagueList } from "../../contracts/mail";

const pauseMs = 200;

export type MailColleague = MailColleagueList["users"][number];

/** Those whom the query means. Until the server has answered, what it said before holds as far as it still fits. */
export function useColleagues(query: string, onFailure: (failure: unknown) => void): MailColleague[] {
  const [found, setFound] = useState<{ query: string; users: MailColleague[] }>({ query: "", users: [] });
  const fail = useEffectEvent(onFailure);
  useEffect(() => {
    const life = new AbortController();
    const ask = async () => {
      try {
        const { users } = await mailApi.recipients(query, life.signal);
        if (!life.signal.aborted) setFound({ query, users });
      } catch (failure) {
        if (!life.signal.aborted) fail(failure);
      }
    };
    const timer = query === "" ? undefined : setTimeout(ask, pauseMs);
    return () => {
      clearTimeout(timer);
      life.abort();
    };
  }, [query]);

  if (query === "" || found.query === query) return query === "" ? [] : found.users;
  const wanted = query.toLowerCase();
  return found.users.filter(({ name, email }) => `${name}\n${email}`.toLowerCase().includes(wanted));
}

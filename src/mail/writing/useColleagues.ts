import { useEffect, useEffectEvent, useState } from "react";
import { mailApi } from "../../api/mail";
import type { MailColleagueList } from "../../contracts/mail";
import { isNamed } from "../../lib/find-meant";
import { putFirst } from "../../lib/list-order";

const pauseMs = 200;

export type MailColleague = MailColleagueList["users"][number];

interface Colleagues {
  users: readonly MailColleague[];
  /** The server has not answered yet. Until then, what it said before shows as far as it still fits. */
  isPending: boolean;
}

/** Those whom the query means; the one who is called so comes first. */
export function useColleagues(query: string, onFailure: (failure: unknown) => void): Colleagues {
  const [found, setFound] = useState<{ query: string; users: MailColleague[] }>({ query: "", users: [] });
  const fail = useEffectEvent(onFailure);
  useEffect(() => {
    const life = new AbortController();
    const ask = async () => {
      try {
        const { users } = await mailApi.recipients(query, life.signal);
        if (!life.signal.aborted) setFound({ query, users });
      } catch (failure) {
        if (life.signal.aborted) return;
        setFound({ query, users: [] });
        fail(failure);
      }
    };
    const timer = query === "" ? undefined : setTimeout(ask, pauseMs);
    return () => {
      clearTimeout(timer);
      life.abort();
    };
  }, [query]);

  if (query === "") return { users: [], isPending: false };
  if (found.query === query)
    return { users: putFirst(found.users, ({ name }) => isNamed(name, query)), isPending: false };
  const wanted = query.toLowerCase();
  const users = found.users.filter(({ name, email }) => `${name}\n${email}`.toLowerCase().includes(wanted));
  return { users, isPending: true };
}

/*
 * Loads the AI usage report one page at a time and holds the search text for it. What load asks
 * for goes through useInquiry to loadPage, whose answer comes back as page.
 */
import { useState } from "react";
import { getAdminLocalAiUsage } from "../../../api/console/ai";
import { serverNow } from "../../../api/server-clock";
import { useInquiry } from "../../frame/useInquiry";

export const usagePageSize = 50;
const periodMs = 30 * 86_400_000;

async function loadPage({ offset, search }: { offset: number; search: string }) {
  // Read once, so that both ends of the period lie exactly 30 days apart.
  const now = serverNow();
  const report = await getAdminLocalAiUsage({
    from: new Date(now - periodMs).toISOString(),
    to: new Date(now).toISOString(),
    q: search.trim(),
    limit: usagePageSize,
    offset,
  });
  // The offset and search travel with the report, so the screen can tell what its rows belong to.
  return { offset, search, report };
}

/** What the company's people have asked of the assistant in the last 30 days, a page of them at a time. */
export function useAiUsage() {
  const [search, setSearch] = useState("");
  const { lastAnswer, isPending, failure, ask } = useInquiry(loadPage, { offset: 0, search });
  return {
    page: lastAnswer,
    isPending,
    failure,
    search,
    setSearch,
    load: (offset: number, query = search) => ask({ offset, search: query }),
  };
}

export type AiUsage = ReturnType<typeof useAiUsage>;

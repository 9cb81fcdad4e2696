import type { MailThreadSummary } from "../../contracts/mail";
import { useFeatureState } from "../../core/feature-state";
import { threadKey } from "../mailbox/list";
import { mailbox } from "../mailbox/mailbox";
import { threadChanges } from "./change-threads";

/** The listed threads that are ticked, without those that are on their way out of the folder. */
export function useTickedThreads(): MailThreadSummary[] {
  const threads = useFeatureState(mailbox, (state) => state.threads);
  const ticked = useFeatureState(mailbox, (state) => state.ticked);
  const folder = useFeatureState(mailbox, ({ choice }) => choice.folder);
  const changes = useFeatureState(threadChanges, ({ byThread }) => byThread);
  if (threads === undefined || ticked.size === 0) return [];
  return threads.filter((thread) => {
    const key = threadKey(thread);
    return ticked.has(key) && changes.get(key)?.leaves !== folder;
  });
}

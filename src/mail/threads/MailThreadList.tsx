import { type KeyboardEvent, useCallback, useMemo, useState } from "react";
import type { MailAction, MailThreadSummary } from "../../contracts/mail";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { LongList } from "../../ui/LongList";
import { openMailThread } from "../mailbox/address";
import { threadKey } from "../mailbox/list";
import { useMailAccounts } from "../mailbox/useMailAccounts";
import { changeThreads, threadChanges } from "./change-threads";
import { MailBulkActions } from "./MailBulkActions";
import { MailThreadRow } from "./MailThreadRow";

const noSelection: ReadonlySet<string> = new Set();

/** Up and down lead from thread to thread. */
function goToNeighbour(event: KeyboardEvent<HTMLElement>): void {
  const step = { ArrowUp: -1, ArrowDown: 1 }[event.key];
  if (step === undefined || event.nativeEvent.isComposing) return;
  const rows = [...event.currentTarget.querySelectorAll(".mail-thread")];
  const place = rows.findIndex((row) => row.contains(document.activeElement));
  event.preventDefault();
  rows[place + step]?.querySelector<HTMLElement>(".mail-thread-open")?.focus();
}

/** The threads of a folder, and what can be done with several of them at once. */
export function MailThreadList({ threads }: { threads: readonly MailThreadSummary[] }) {
  const core = useCore();
  const accounts = useMailAccounts();
  const emails = useMemo(() => new Map(accounts.map(({ id, email }) => [id, email])), [accounts]);
  const [selection, setSelection] = useState(noSelection);

  const changes = useFeatureState(threadChanges, (state) => state.byThread);
  const isLeaving = (key: string) => changes.get(key)?.isLeaving ?? false;
  const selected = threads.filter((thread) => {
    const key = threadKey(thread);
    return selection.has(key) && !isLeaving(key);
  });
  const changeSelected = async (action: MailAction, target?: string) => {
    if (!(await changeThreads(core, selected, action, target))) return;
    const done = new Set(selected.map(threadKey));
    setSelection((keys) => new Set([...keys].filter((key) => !done.has(key))));
  };
  const open = useCallback(
    ({ accountId, id }: MailThreadSummary) => openMailThread(core, { accountId, threadId: id }),
    [core],
  );
  const toggle = useCallback((thread: MailThreadSummary) => {
    setSelection((keys) => {
      const next = new Set(keys);
      if (!next.delete(threadKey(thread))) next.add(threadKey(thread));
      return next;
    });
  }, []);
  const act = useCallback(
    (thread: MailThreadSummary, action: MailAction) => void changeThreads(core, [thread], action),
    [core],
  );

  return (
    <>
      <MailBulkActions
        threads={threads}
        selected={selected}
        busy={changes.size > 0}
        onSelectAll={(isWanted) => setSelection(isWanted ? new Set(threads.map(threadKey)) : noSelection)}
        onAct={(action, target) => void changeSelected(action, target)}
      />
      <div className="mail-threads" role="none" onKeyDown={goToNeighbour}>
        <LongList rows={threads}>
          {(part) =>
            part.map((thread) => {
              const key = threadKey(thread);
              const change = changes.get(key);
              return (
                <MailThreadRow
                  key={key}
                  thread={change ? { ...thread, ...change.expected } : thread}
                  accountEmail={emails.get(thread.accountId) ?? ""}
                  isSelected={selection.has(key)}
                  isLeaving={isLeaving(key)}
                  onOpen={open}
                  onToggle={toggle}
                  onAct={act}
                />
              );
            })
          }
        </LongList>
      </div>
    </>
  );
}

import { type KeyboardEvent, useCallback, useMemo, useState } from "react";
import type { MailAction, MailThreadSummary } from "../../contracts/mail";
import { useCore } from "../../core/context";
import { LongList } from "../../ui/LongList";
import { useAction } from "../../ui/useAction";
import { useKeptFocus } from "../../ui/useKeptFocus";
import { openMailThread } from "../mailbox/address";
import { threadKey } from "../mailbox/list";
import { useMailAccounts } from "../mailbox/useMailAccounts";
import { applyBulkMailAction } from "./bulk-action";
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
  const selected = threads.filter((thread) => selection.has(threadKey(thread)));

  const change = useAction(
    async (rows: readonly MailThreadSummary[], action: MailAction, target?: string) =>
      rows.length === 0 || (await applyBulkMailAction(core, rows, action, target)),
    () => "",
    (hasSucceeded) => {
      if (hasSucceeded) setSelection(noSelection);
    },
  );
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
  const { run, busy } = change;
  useKeptFocus(busy);
  const act = useCallback(
    (thread: MailThreadSummary, action: MailAction) => void run([thread], action),
    [run],
  );

  return (
    <>
      <MailBulkActions
        threads={threads}
        selected={selected}
        busy={busy}
        onSelectAll={(isWanted) => setSelection(isWanted ? new Set(threads.map(threadKey)) : noSelection)}
        onAct={(action, target) => void run(selected, action, target)}
      />
      <div className="mail-threads" role="none" onKeyDown={goToNeighbour}>
        <LongList rows={threads}>
          {(part) =>
            part.map((thread) => {
              const key = threadKey(thread);
              return (
                <MailThreadRow
                  key={key}
                  thread={thread}
                  accountEmail={emails.get(thread.accountId) ?? ""}
                  isSelected={selection.has(key)}
                  busy={busy}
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

/*
 * Shows the threads of the open folder and connects their rows with opening, ticking and changing.
 * Each row is the loaded thread overlaid with what is under way for it in threadChanges, so a
 * change is visible before the server has finished. Ticks are kept in the mailbox state under the
 * thread key, where the bulk actions find them. Arrow keys move the focus between rows, and a
 * counter tells the surrounding element when rows have shifted.
 */
import { type KeyboardEvent, useCallback, useMemo, useState } from "react";
import type { MailAction, MailThreadSummary } from "../../contracts/mail";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { LongList } from "../../ui/LongList";
import { openMailThread } from "../mailbox/address";
import { threadKey } from "../mailbox/list";
import { mailbox } from "../mailbox/mailbox";
import { useMailAccounts } from "../mailbox/useMailAccounts";
import { changeThreads, threadChanges } from "./change-threads";
import { MailThreadRow } from "./MailThreadRow";

/** Up and down lead from thread to thread. */
function goToNeighbour(event: KeyboardEvent<HTMLElement>): void {
  const step = { ArrowUp: -1, ArrowDown: 1 }[event.key];
  // While an input method is composing, the arrows belong to it.
  if (step === undefined || event.nativeEvent.isComposing) return;
  const rows = [...event.currentTarget.querySelectorAll(".mail-thread")];
  // With the focus on no row this is -1: down then leads to the first row, and up finds none. Past
  // either end there is no row either, and the focus stays where it is.
  const place = rows.findIndex((row) => row.contains(document.activeElement));
  event.preventDefault();
  rows[place + step]?.querySelector<HTMLElement>(".mail-thread-open")?.focus();
}

/** Counts how often other threads have taken the places of those that the list had. */
function useMoves(threads: readonly MailThreadSummary[]): number {
  // Keeps the list of the last render beside the count, to compare the two place by place.
  const [{ listed, moves }, setListed] = useState({ listed: threads, moves: 0 });
  // State is set during rendering, which React allows if it settles: storing the new list makes
  // this condition false in the repeated render. An effect would come too late, after the shifted
  // rows were shown.
  if (listed !== threads) {
    // From a, b, c to x, a, b counts as a move, since the first place already differs. Threads
    // added at the end or dropped from it don't count, because the places that both lists have
    // still match.
    const hasMoved = listed.some((thread, place) => {
      const now = threads[place];
      return now !== undefined && threadKey(now) !== threadKey(thread);
    });
    setListed({ listed: threads, moves: hasMoved ? moves + 1 : moves });
  }
  return moves;
}

/** The threads of a folder. What the mail server has yet to do for one of them keeps none from being read. */
export function MailThreadList({ threads }: { threads: readonly MailThreadSummary[] }) {
  const core = useCore();
  const accounts = useMailAccounts();
  // Saves searching the accounts for each row; built anew when the accounts change.
  const emails = useMemo(() => new Map(accounts.map(({ id, email }) => [id, email])), [accounts]);
  const moves = useMoves(threads);
  const ticked = useFeatureState(mailbox, (state) => state.ticked);
  const folder = useFeatureState(mailbox, ({ choice }) => choice.folder);
  const changes = useFeatureState(threadChanges, ({ byThread }) => byThread);
  const readings = useFeatureState(threadChanges, (state) => state.readings);
  const open = useCallback(
    ({ accountId, id }: MailThreadSummary) => openMailThread(core, { accountId, threadId: id }),
    [core],
  );
  const toggle = useCallback(
    (thread: MailThreadSummary) => {
      const key = threadKey(thread);
      // Read at the moment of the click and not taken from the render, so the callback stays the
      // same function while ticks change.
      const { ticked, tickedAgain } = mailbox.get(core);
      // Whoever ticks another one means that alone: those may have been ticked again out of sight.
      const next = new Set(ticked === tickedAgain && !ticked.has(key) ? [] : ticked);
      // Deleting reports whether the key was there, so this one line both unticks and ticks. It
      // works on a copy, and the set in the state remains untouched.
      if (!next.delete(key)) next.add(key);
      mailbox.patch(core, { ticked: next });
    },
    [core],
  );
  const act = useCallback(
    (thread: MailThreadSummary, action: MailAction) => void changeThreads(core, [thread], action),
    [core],
  );
  return (
    <div className="mail-threads" role="none" data-subject={moves} onKeyDown={goToNeighbour}>
      <LongList rows={threads}>
        {(part) =>
          part.map((thread) => {
            // Thread ids are combined with their account in this key, the same one that ticks,
            // changes and readings use.
            const key = threadKey(thread);
            const change = changes.get(key);
            const reading = readings.get(key);
            // A thread on its way out of this folder is marked as leaving and shown unticked. In
            // the merged row, the unread count of a reading replaces the loaded one, and what a
            // change expects is spread last and wins over both. A thread with neither is passed on
            // as the same object.
            const isLeaving = change?.leaves === folder;
            return (
              <MailThreadRow
                key={key}
                thread={
                  change || reading
                    ? { ...thread, unread: reading?.unread ?? thread.unread, ...change?.expected }
                    : thread
                }
                accountEmail={emails.get(thread.accountId) ?? ""}
                isTicked={ticked.has(key) && !isLeaving}
                isLeaving={isLeaving}
                onOpen={open}
                onToggle={toggle}
                onAct={act}
              />
            );
          })
        }
      </LongList>
    </div>
  );
}

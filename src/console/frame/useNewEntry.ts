import { useState } from "react";
import { flushSync } from "react-dom";
import { isSame } from "../../lib/is-same";
import { beginWaiting } from "../../lib/waiting";
import { isWritable } from "../../ui/focus";
import { beginNextEntry, bringBack } from "./begin-next-entry";

interface Entry<Draft> {
  /** The same when it is tried again: then what is said of its failure goes. */
  readonly id: string;
  readonly draft: Draft;
}

interface Form<Draft> {
  readonly entry: Entry<Draft>;
  /** What could not be made while the next one was being written. */
  readonly failed: readonly Entry<Draft>[];
}

let entries = 0;

function begin<Draft>(draft: Draft): Entry<Draft> {
  entries += 1;
  return { id: `new ${entries}`, draft };
}

/** Acts at once, or when somebody who no longer waits leaves the field that they are in. */
function actWhenFree(isStillWaiting: () => boolean, act: () => void): void {
  const field = document.activeElement;
  if (isStillWaiting() || !isWritable(field)) act();
  else field.addEventListener("blur", act, { once: true });
}

/**
 * A form in which one entry is made after the other. Its fields are empty at once, so that whoever writes the next one while
 * the last is being made has it by itself. What could not be made comes back when nothing else is written there, nor about to
 * be: letters for the next one would end up in the last.
 */
export function useNewEntry<Draft extends object>(empty: Draft) {
  const [{ entry }, setForm] = useState<Form<Draft>>(() => ({ entry: begin(empty), failed: [] }));
  const [underWay, setUnderWay] = useState(0);
  const { draft } = entry;
  const isMaking = underWay > 0 && draft === empty;
  const giveBack = (form: Form<Draft>): Form<Draft> => {
    const [back, ...others] = form.failed;
    return form.entry.draft === empty && back ? { entry: back, failed: others } : form;
  };
  return {
    draft,
    setDraft: (change: (draft: Draft) => Draft) =>
      setForm((now) => giveBack({ ...now, entry: { ...now.entry, draft: change(now.entry.draft) } })),
    /** Something is being made, and nothing else is written: the button shows it. */
    isMaking,
    /** Leaving would lose what is written there, or is being made and may come back. */
    isInUse: isMaking || !isSame(draft, empty),
    /** `request` gets an id for the change, and tells whether it was done. */
    async make(request: (id: string) => Promise<boolean>): Promise<void> {
      const next = begin(empty);
      beginNextEntry(document.activeElement?.closest("form"));
      const isStillWaiting = beginWaiting();
      flushSync(() => setForm((now) => ({ ...now, entry: next })));
      setUnderWay((count) => count + 1);
      const isDone = await request(entry.id);
      if (!isDone) setForm((now) => ({ ...now, failed: [...now.failed, entry] }));
      setUnderWay((count) => count - 1);
      actWhenFree(isStillWaiting, () => bringBack(() => setForm(giveBack)));
    },
  };
}

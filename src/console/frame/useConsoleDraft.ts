import { useState } from "react";
import { isInDoubt } from "../../api/unanswered";
import { useTranslate } from "../../language/useTranslate";
import { isSame } from "../../lib/is-same";
import { isOverruling, rebaseRecord, saveOnNewest } from "../../lib/rebase-record";
import { inDoubt, Objection } from "./console-texts";
import { saveShared } from "./save-shared";
import { useUnsavedForm } from "./unsaved-forms";
import { usePageAction } from "./usePageAction";
import { useSubmitting } from "./useSubmitting";

interface ConsoleDraftOptions<Stored> {
  /** The fields as the server keeps them; none until they are loaded. Secrets are empty texts. */
  stored: Stored;
  /** The same fields as they are on the server at the moment of saving: another administrator may have changed some. */
  read: () => Promise<NonNullable<Stored>>;
  /** Sends what was read with what was changed here, and hands on the answer, from which `stored` then follows. */
  save: (draft: NonNullable<Stored>) => Promise<unknown>;
  /** What to say then; it may depend on what was sent. */
  saved: string | ((draft: NonNullable<Stored>) => string);
  describeFailure: (failure: unknown) => string;
  /** Each save replaces the whole record on the server, all of which can be read again: nothing in it is a secret. */
  isReplacedWhole?: boolean;
  /** Fields that mean nothing without each other, such as a server and its password. `read` must adopt what it finds. */
  together?: readonly (readonly (keyof NonNullable<Stored>)[])[];
  /** What the person has to know of others' changes before theirs is made on top; the next try goes through. */
  findConflict?: (
    before: NonNullable<Stored>,
    mine: NonNullable<Stored>,
    newest: NonNullable<Stored>,
  ) => string | undefined;
  /** What keeps the fields from being sent at all, with what others have saved meanwhile. */
  findMistake?: (draft: NonNullable<Stored>) => string | undefined;
}

/**
 * What an administrator changes before saving it. Only what they have typed is kept apart, so a record that comes anew
 * meanwhile changes nothing of it.
 */
export function useConsoleDraft<Stored extends object | undefined>({
  stored,
  read,
  save,
  saved,
  describeFailure,
  isReplacedWhole = false,
  together = [],
  findConflict,
  findMistake,
}: ConsoleDraftOptions<Stored>) {
  type Draft = NonNullable<Stored>;
  const t = useTranslate();
  const [edits, setEdits] = useState<Partial<Draft>>({});
  /** What stood in the changed fields, and in `revision`, when they were changed. What is stored stands for the others. */
  const [bases, setBases] = useState<Partial<Draft>>({});
  const [message, setSuccess] = useState<string>();
  const lookAgain = () =>
    new Objection(t("다른 관리자가 방금 이 설정을 바꾸었습니다. 확인한 뒤 다시 시도하세요."));
  const { run, busy, error, setError } = usePageAction(
    async (before: Draft, sent: Draft, success: string) => {
      const check = (newest: Draft) => {
        // A server that counts revisions refuses this one itself, until the person has looked at the other's.
        if ("revision" in newest && isOverruling(before, sent, newest)) return;
        const conflict = findConflict?.(before, sent, newest);
        const isTorn = together.some((fields) => isApart(fields, before, sent, newest));
        if (conflict === undefined && !isTorn) return;
        // Once the person has seen it, their change is made on top; of a list they see what both have made of it.
        const merged = rebaseRecord(before, sent, newest);
        setEdits((now) => ({ ...pickFields(merged, Object.keys(now)), ...keepChanged(now, sent) }));
        setBases(newest);
        throw conflict === undefined ? lookAgain() : new Objection(conflict);
      };
      const send = (record: Draft) => {
        const mistake = findMistake?.(record);
        if (mistake !== undefined) throw new Objection(mistake);
        return save(record);
      };
      await (isReplacedWhole ? saveShared : saveOnNewest)({ before, mine: sent, read, check, save: send });
      return { before, sent, success };
    },
    (failure) => {
      if (failure instanceof Objection) return failure.message;
      const text = describeFailure(failure);
      return isInDoubt(failure) ? t(inDoubt) : text;
    },
    ({ before, sent, success }) => {
      // What was typed during the save has yet to be saved.
      setEdits((now) => keepChanged(now, sent));
      // In the fields that were sent stands what the server has made of them: of a secret nothing.
      const isUnsent = (name: string) => isSame(Reflect.get(before, name), Reflect.get(sent, name));
      setBases((now) => pickFields(now, Object.keys(now).filter(isUnsent)));
      setSuccess(success);
    },
  );
  const draft = (stored && { ...stored, ...edits }) as Stored;
  const changed = Object.keys(edits).filter(
    (name) => !isSame(Reflect.get(edits, name), Reflect.get(stored ?? {}, name)),
  );
  const isChanged = changed.length > 0;
  useUnsavedForm(isChanged);

  const submit = useSubmitting(busy, isChanged && error === undefined, () => {
    if (!draft || !stored) return;
    setSuccess(undefined);
    const before = { ...stored, ...pickFields(bases, [...Object.keys(edits), "revision"]) };
    setBases(before);
    void run(before, draft, typeof saved === "string" ? saved : saved(draft));
  });
  return {
    draft,
    busy,
    error,
    success: message,
    /** Whether there is anything to save. */
    isChanged,
    edit(change: Partial<Draft>): void {
      setSuccess(undefined);
      const added = Object.keys(change).filter((name) => !changed.includes(name));
      if (changed.length === 0) added.push("revision");
      setBases((now) => ({ ...now, ...pickFields(stored, added) }));
      setEdits((now) => ({ ...now, ...change }));
    },
    /** Comes before what goes by the stored settings, such as a test: fails if others have changed what belongs together. */
    async checkStored(): Promise<void> {
      const newest = await read();
      const isOther = (name: keyof Draft) => !isSame(Reflect.get(stored ?? {}, name), newest[name]);
      if (together.flat().some(isOther)) throw lookAgain();
    },
    /** Goes back to what is stored. What was typed while that was on its way stays, as a change of it. */
    discard(): void {
      setSuccess(undefined);
      setEdits((now) => keepChanged(now, edits));
      setBases({});
    },
    submit,
    /** Tells in the place of the form's own messages what became of something else; nothing takes them away. */
    report({ error: failure, success }: { error?: string; success?: string } = {}): void {
      // What has failed while that was under way is still to be read.
      if (success === undefined) setError(failure);
      setSuccess(success);
    },
  };
}

/** Whether some of the fields were changed here and others, or the same ones to something else, elsewhere. */
function isApart(fields: readonly PropertyKey[], before: object, mine: object, newest: object): boolean {
  const isChanged = (name: PropertyKey) => !isSame(Reflect.get(before, name), Reflect.get(mine, name));
  const isOthers = (name: PropertyKey) =>
    ![before, mine].some((record) => isSame(Reflect.get(record, name), Reflect.get(newest, name)));
  return fields.some(isChanged) && fields.some(isOthers);
}

function pickFields<Fields extends object>(fields: Fields | undefined, names: readonly string[]) {
  const picked: Partial<Fields> = {};
  for (const name of names) {
    if (fields && name in fields) Reflect.set(picked, name, Reflect.get(fields, name));
  }
  return picked;
}

function keepChanged<Draft extends object>(edits: Partial<Draft>, sent: Partial<Draft>): Partial<Draft> {
  const kept = { ...edits };
  for (const name of Object.keys(sent)) {
    if (Reflect.get(kept, name) === Reflect.get(sent, name)) Reflect.deleteProperty(kept, name);
  }
  return kept;
}

/** What the form around a draft needs to know of it. */
export interface ConsoleDraft {
  readonly busy: boolean;
  readonly error: string | undefined;
  readonly success: string | undefined;
  submit(): void;
}

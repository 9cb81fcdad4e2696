import { useState } from "react";
import type { KnownText } from "../../language/texts";
import { translateMessage } from "../../language/translate";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { useKeptFocus } from "../../ui/useKeptFocus";
import type { List } from "../../ui/useListLoader";
import { usePagedList } from "../../ui/usePagedList";
import { useTypingAhead } from "../../ui/useTypingAhead";
import { describeConsoleFailure, type FailureTexts } from "../frame/console-texts";

/** What the server shows once: a token, an address or a key, of one entry of the list. */
interface Secret {
  readonly ownerId: string;
  readonly text: string;
}

interface Options<Page, Entry> {
  readonly key: string;
  readonly list: (cursor?: string) => Promise<Page>;
  readonly entriesOf: (page: Page) => readonly Entry[];
  readonly failed: KnownText;
  /** Says that the secret is shown only now. */
  readonly secretNote: KnownText;
}

/** A list of integrations, whose every change fetches it anew, and the one secret that is shown at a time. */
export function useIntegrations<Page extends { readonly nextCursor: string | null }, Entry>({
  key,
  list,
  entriesOf,
  failed,
  secretNote,
}: Options<Page, Entry>) {
  const t = useTranslate();
  const language = useLanguage();
  const pages = usePagedList(key, async (cursor) => {
    const page = await list(cursor);
    return { rows: [page], nextCursor: page.nextCursor };
  });
  const [secret, setSecret] = useState<Secret>();
  const [busyIds, setBusyIds] = useState<readonly string[]>([]);
  const [error, setError] = useState<string>();
  useKeptFocus(busyIds.length > 0);
  const typeAhead = useTypingAhead(busyIds.length > 0, error !== undefined);

  const isBusy = (id: string) => busyIds.includes(id);
  /** Each entry does one thing at a time; the others go on meanwhile. */
  const run = async (id: string, request: () => Promise<unknown>, texts: FailureTexts): Promise<boolean> => {
    if (isBusy(id)) return false;
    // Whoever types on after Enter means the next entry.
    if (busyIds.length === 0 && document.activeElement instanceof HTMLInputElement) typeAhead();
    setBusyIds((ids) => [...ids, id]);
    setError(undefined);
    try {
      await request();
      return true;
    } catch (failure) {
      setError(translateMessage(language, describeConsoleFailure(t, failure, texts)));
      return false;
    } finally {
      setBusyIds((ids) => ids.filter((one) => one !== id));
    }
  };
  return {
    /** The latest page, which also tells what is switched on. */
    page: pages.rows?.at(-1),
    entries: pages.rows?.flatMap(entriesOf),
    pages,
    failed: t(failed),
    error,
    dismiss: () => setError(undefined),
    isBusy,
    /** Does something for one entry that changes nothing in the list. */
    run,
    /** Changes something of one entry, or makes one, and fetches the list anew. */
    async change(id: string, request: () => Promise<unknown>, texts: FailureTexts): Promise<boolean> {
      const isDone = await run(id, request, texts);
      if (isDone) pages.refresh();
      return isDone;
    },
    secretOwnerId: secret?.ownerId,
    /** What the card of an entry shows of the secret: nothing unless it is its own. */
    secretOf: (ownerId: string | undefined) =>
      secret && secret.ownerId === ownerId
        ? { note: t(secretNote), text: secret.text, onHide: () => setSecret(undefined) }
        : undefined,
    reveal: setSecret,
    /** The secret of an entry is worth nothing any more. */
    forget: (ownerId: string) => setSecret((now) => (now?.ownerId === ownerId ? undefined : now)),
  };
}

/** What the list of any kind of them needs. */
export interface Integrations
  extends Pick<ReturnType<typeof useIntegrations>, "failed" | "secretOwnerId" | "secretOf"> {
  readonly pages: Omit<List<unknown>, "updateRows">;
}

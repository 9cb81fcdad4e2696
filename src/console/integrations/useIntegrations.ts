import { useState } from "react";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { useAnswer } from "../../ui/useAnswer";
import type { FailureTexts } from "../frame/console-texts";
import { useConsoleAction } from "../frame/useConsoleAction";

/** What the server shows once: a token, an address or a key, of one entry of the list. */
export interface Secret {
  readonly ownerId: string;
  readonly text: string;
}

interface Options<Page, Entry> {
  readonly key: string;
  readonly list: (cursor?: string) => Promise<Page>;
  readonly entriesOf: (page: Page) => readonly Entry[];
  readonly failed: KnownText;
}

/** A list of integrations, whose every change fetches it anew, and the one secret that is shown at a time. */
export function useIntegrations<Page extends { readonly nextCursor: string | null }, Entry>({
  key,
  list,
  entriesOf,
  failed,
}: Options<Page, Entry>) {
  const t = useTranslate();
  const first = useAnswer(key, () => list());
  const [further, setFurther] = useState<readonly Page[]>([]);
  const [secret, setSecret] = useState<Secret>();
  const [busyId, setBusyId] = useState<string>();
  const action = useConsoleAction();

  const latest = further.at(-1) ?? first.answer;
  const reload = () => {
    setFurther([]);
    first.reload();
  };
  const run = async (id: string, request: () => Promise<unknown>, failure: FailureTexts) => {
    setBusyId(id);
    const isDone = await action.run(request, failure);
    setBusyId(undefined);
    return isDone;
  };
  return {
    /** The latest page, which also tells what is switched on. */
    page: latest,
    entries: first.answer && [first.answer, ...further].flatMap(entriesOf),
    isLoading: first.isPending,
    error: action.error ?? (first.failure ? t(failed) : undefined),
    isBusy: (id: string) => busyId === id,
    /** Does something for one entry that changes nothing in the list. */
    run,
    /** Changes something of one entry, or makes one, and fetches the list anew. */
    async change(id: string, request: () => Promise<unknown>, failure: FailureTexts): Promise<boolean> {
      const isDone = await run(id, request, failure);
      if (isDone) reload();
      return isDone;
    },
    loadMore:
      latest?.nextCursor == null
        ? undefined
        : () =>
            void run(
              "more",
              async () => {
                const next = await list(latest.nextCursor ?? undefined);
                setFurther((pages) => [...pages, next]);
              },
              { otherwise: failed },
            ),
    secret,
    reveal: setSecret,
    hide: (ownerId?: string) =>
      setSecret((now) => (ownerId === undefined || now?.ownerId === ownerId ? undefined : now)),
  };
}

export type Integrations = Pick<
  ReturnType<typeof useIntegrations<{ nextCursor: string | null }, { id: string }>>,
  "isLoading" | "error" | "isBusy" | "loadMore" | "secret" | "hide"
>;

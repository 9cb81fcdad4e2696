import { useState } from "react";
import { isGone, isJustMade, isTaken, Making, makeOnce, removeOnce } from "../../api/unanswered";
import type { KnownText } from "../../language/texts";
import type { Translate } from "../../language/translate";
import { useTranslate } from "../../language/useTranslate";
import { saveOnNewest } from "../../lib/rebase-record";
import { beginWaiting } from "../../lib/waiting";
import { useFollowedList } from "../../ui/useFollowedList";
import type { List } from "../../ui/useListLoader";
import { describeConsoleFailure, type FailureTexts } from "../frame/console-texts";
import { useUnsavedForm } from "../frame/unsaved-forms";
import { useConsoleAction } from "../frame/useConsoleAction";

/** What the server shows once: a token, an address or a key, of one entry of the list. */
interface Secret {
  readonly ownerId: string;
  /** Which token it is, where an entry has several. */
  readonly tokenId?: string;
  readonly text: string;
}

/** It was made, but the answer that alone held its secret has been lost. */
class LostSecret extends Error {}

function describeFailure(t: Translate, failure: unknown, texts: FailureTexts): string {
  if (isGone(failure)) return t("다른 곳에서 이미 삭제되어 목록을 새로 불러왔습니다.");
  if (failure instanceof LostSecret)
    return t(
      "만들었지만 응답이 끊겨 비밀 값을 받지 못했습니다. 목록에서 새로 생긴 항목을 없애고 다시 만드세요.",
    );
  // What was typed is judged by the server, which names the field.
  return describeConsoleFailure(t, failure, { showsMessage: true, ...texts });
}

interface Options<Page, Entry> {
  readonly key: string;
  readonly list: (cursor?: string) => Promise<Page>;
  readonly entriesOf: (page: Page) => readonly Entry[];
  readonly idOf: (entry: Entry) => string;
  readonly failed: KnownText;
  /** Says that the secret is shown only now. */
  readonly secretNote: KnownText;
}

/** A list of integrations, whose every change fetches it anew, and the secrets that nobody has confirmed yet. */
export function useIntegrations<
  Page extends { readonly nextCursor: string | null },
  Entry extends { readonly createdAt: string },
>({ key, list, entriesOf, idOf, failed, secretNote }: Options<Page, Entry>) {
  const t = useTranslate();
  const pages = useFollowedList(key, async (cursor) => {
    const page = await list(cursor);
    return { rows: [page], nextCursor: page.nextCursor };
  });
  const entries = pages.rows?.flatMap(entriesOf);
  const [secrets, setSecrets] = useState<readonly Secret[]>([]);
  /** Secrets on their way: whoever left now would never see them. */
  const [awaited, setAwaited] = useState(0);
  useUnsavedForm(awaited > 0);
  /** What the person has just made, and has waited for. */
  const [madeId, setMadeId] = useState<string>();
  const [tries] = useState(() => new Map<string, Making<Secret | LostSecret>>());
  const action = useConsoleAction({ refresh: pages.refresh, describe: describeFailure });

  /** The entries as they are by now, on all pages. */
  const readNewest = async (): Promise<Entry[]> => {
    const newest: Entry[] = [];
    let cursor: string | null = null;
    do {
      const page: Page = await list(cursor ?? undefined);
      newest.push(...entriesOf(page));
      cursor = page.nextCursor;
    } while (cursor !== null);
    return newest;
  };
  const isNew = (entry: Entry) => isJustMade(entry) && !entries?.some((known) => idOf(known) === idOf(entry));

  const run = (id: string, request: () => Promise<unknown>, texts: FailureTexts) =>
    action.run(request, texts, id);
  const change = async (id: string, request: () => Promise<unknown>, texts: FailureTexts) => {
    const isDone = await run(id, request, texts);
    if (isDone) pages.refresh();
    return isDone;
  };
  /** Takes away an entry, or something of one; `isThere` knows in the list that it has not gone. */
  const takeAway = (
    id: string,
    request: () => Promise<unknown>,
    isThere: (entry: Entry) => boolean,
    texts: FailureTexts,
  ) => change(id, () => removeOnce(request, async () => !(await readNewest()).some(isThere)), texts);
  /** The secrets of an entry, or that of a token, are worth nothing any more. */
  const forget = (id: string) =>
    setSecrets((now) => now.filter(({ ownerId, tokenId }) => ownerId !== id && tokenId !== id));

  return {
    /** The latest page, which also tells what is switched on. */
    page: pages.rows?.at(-1),
    entries,
    pages,
    failed: t(failed),
    error: action.error,
    dismiss: action.dismiss,
    isBusy: action.isBusy,
    /** Does something for one entry that changes nothing in the list. */
    run,
    /** Makes an entry without a secret. `isIt` knows it in the list, should the answer be lost. */
    make(
      id: string,
      request: () => Promise<Entry>,
      isIt: (entry: Entry) => boolean,
      texts: FailureTexts,
    ): Promise<boolean> {
      const isStillWaiting = beginWaiting();
      const findMade = async () => (await readNewest()).find((one) => isNew(one) && isIt(one));
      const make = async () => {
        const made = await makeOnce(request, findMade);
        if (isStillWaiting()) setMadeId(idOf(made));
      };
      return change(id, make, texts);
    },
    madeId,
    /** Makes what has a secret, and shows that. `isMade` tells from the newest list whether it was made all the same. */
    async reveal(
      id: string,
      request: () => Promise<Secret>,
      isMade: (entry: Entry, isNew: boolean) => boolean,
      texts: FailureTexts,
    ): Promise<boolean> {
      setAwaited((count) => count + 1);
      const isDone = await change(
        id,
        async () => {
          const making = tries.get(id) ?? new Making<Secret | LostSecret>();
          tries.set(id, making);
          const findMade = async (mayBeIt = (_: Entry) => true) =>
            (await readNewest()).some((one) => mayBeIt(one) && isMade(one, isNew(one)))
              ? new LostSecret()
              : undefined;
          const findTaken = async (failure: unknown) => {
            // What is refused as taken can only be an entry that was made a moment ago.
            throw (isTaken(failure) && (await findMade(isNew).catch(() => undefined))) || failure;
          };
          const secret =
            (await making.findEarlier()) ?? (await making.make(request, findMade).catch(findTaken));
          if (secret instanceof LostSecret) throw secret;
          setSecrets((now) => [...now, secret]);
        },
        texts,
      );
      setAwaited((count) => count - 1);
      return isDone;
    },
    /** Changes some fields of an entry, and leaves the others as somebody else may have saved them meanwhile. */
    save: (
      entry: Entry,
      changes: Partial<Entry>,
      update: (entry: Entry) => Promise<unknown>,
      texts: FailureTexts,
      id = idOf(entry),
    ) =>
      change(
        id,
        () =>
          saveOnNewest({
            before: entry,
            mine: { ...entry, ...changes },
            read: async () => (await readNewest()).find((one) => idOf(one) === idOf(entry)) ?? entry,
            save: update,
          }),
        texts,
      ),
    /** Deletes an entry, with its secret. */
    async remove(id: string, request: () => Promise<unknown>, texts: FailureTexts): Promise<boolean> {
      const isDone = await takeAway(id, request, (one) => idOf(one) === id, texts);
      if (isDone) forget(id);
      return isDone;
    },
    takeAway,
    /** What shows of the secrets of those entries, or of all but those. */
    secretsOf: (ids: readonly string[], isOthers = false) =>
      secrets
        .filter(({ ownerId }) => ids.includes(ownerId) !== isOthers)
        .map((secret) => ({
          note: t(secretNote),
          text: secret.text,
          onHide: () => setSecrets((now) => now.filter((one) => one !== secret)),
        })),
    forget,
  };
}

/** What the list of any kind of them needs. */
export interface Integrations extends Pick<ReturnType<typeof useIntegrations>, "failed" | "secretsOf"> {
  readonly pages: Omit<List<unknown>, "updateRows">;
}

/*
 * Loads the directory for a view and derives its index from it. A new answer brings a new index,
 * whether it came by reload or by renew. Changes go through run, which refuses nothing by itself
 * but turns a failure into words.
 */
import { useCallback, useMemo } from "react";
import { getOrganizationDirectory } from "../../api/directory";
import { useTranslate } from "../../language/useTranslate";
import { describeRefusal } from "../../lib/describe-refusal";
import { useAction } from "../../ui/useAction";
import { useAnswer } from "../../ui/useAnswer";
import { indexDirectory } from "./directory-index";

const longestLoadMs = 20_000;

/**
 * The time limit applies to each request, also to that of renew, which passes no signal.
 */
const load = (...signals: AbortSignal[]) =>
  getOrganizationDirectory({ signal: AbortSignal.any([...signals, AbortSignal.timeout(longestLoadMs)]) });

/** The loaded directory, and one request at a time with its failure in words. */
export function useOrganizationDirectory() {
  const t = useTranslate();
  const {
    answer: directory,
    isPending,
    failure,
    reload,
    update,
  } = useAnswer("directory", (signal) => load(signal));
  const index = useMemo(() => directory && indexDirectory(directory), [directory]);
  const { run, busy, error, setError } = useAction(
    (request: () => Promise<void>, _otherwise: string) => request(),
    (refusal, _request, otherwise) => describeRefusal(refusal, otherwise),
  );
  return {
    directory,
    index,
    isLoading: isPending,
    isBusy: busy,
    error: error ?? (failure && describeRefusal(failure.error, t("조직도를 불러오지 못했습니다."))),
    reload: useCallback(() => {
      // An action's error outranks a failure to load, so it would hide the outcome of the reload.
      setError(undefined);
      reload();
    }, [setError, reload]),
    /** Ends once a change shows, or has to be asked for again. */
    async renew(): Promise<void> {
      // A failed request ends in an ordinary reload instead of a rejection.
      await load().then((newest) => update(() => newest), reload);
    },
    run,
  };
}

import { useCallback, useEffect, useMemo, useState } from "react";
import { getOrganizationDirectory } from "../../api/directory";
import { HttpError } from "../../api/request";
import type { OrganizationDirectory } from "../../contracts/directory";
import { indexDirectory } from "./directory-index";

const longestLoadMs = 20_000;

// Other failures carry messages for developers.
const describeFailure = (error: unknown, fallback: string) =>
  error instanceof HttpError ? error.message : fallback;

/** The loaded directory, and one request at a time with its failure in words. */
export function useOrganizationDirectory() {
  const [directory, setDirectory] = useState<OrganizationDirectory>();
  const [isLoading, setLoading] = useState(true);
  const [isBusy, setBusy] = useState(false);
  const [error, setError] = useState<string>();
  const [loads, setLoads] = useState(1);
  const index = useMemo(() => directory && indexDirectory(directory), [directory]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: every further load runs anew
  useEffect(() => {
    const superseded = new AbortController();
    const signal = AbortSignal.any([superseded.signal, AbortSignal.timeout(longestLoadMs)]);
    const finish = (apply: () => void) => {
      if (superseded.signal.aborted) return;
      apply();
      setLoading(false);
    };
    setLoading(true);
    setError(undefined);
    getOrganizationDirectory({ signal }).then(
      (loaded) => finish(() => setDirectory(loaded)),
      (failure) => finish(() => setError(describeFailure(failure, "조직도를 불러오지 못했습니다."))),
    );
    return () => superseded.abort();
  }, [loads]);

  const reload = useCallback(() => setLoads((count) => count + 1), []);

  /** Never fails: the answer tells whether the request succeeded. */
  const run = useCallback(async (request: () => Promise<void>, fallback: string): Promise<boolean> => {
    setBusy(true);
    setError(undefined);
    try {
      await request();
      return true;
    } catch (failure) {
      setError(describeFailure(failure, fallback));
      return false;
    } finally {
      setBusy(false);
    }
  }, []);

  return { directory, index, isLoading, isBusy, error, reload, run };
}

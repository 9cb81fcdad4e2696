import { useEffect, useEffectEvent, useState } from "react";

interface KeptListOptions<Row> {
  /** The list shows now. */
  isNeeded: boolean;
  /** The rows at hand are known to be old. */
  isOutdated?: boolean;
  load: (signal: AbortSignal) => Promise<readonly Row[]>;
  onStart: () => void;
  onLoaded?: (rows: readonly Row[]) => void;
  onFailure: () => void;
}

export interface KeptList<Row> {
  /** Undefined until loaded, and after a failure. Old rows stay until newer ones have arrived. */
  readonly rows: readonly Row[] | undefined;
  readonly setRows: (rows: readonly Row[]) => void;
  readonly reload: () => void;
}

interface KeptRows<Row> {
  readonly rows?: readonly Row[];
  readonly isOutdated: boolean;
}

/** A list that loads when it first shows and is kept from then on. What failed is tried again at the next visit. */
export function useKeptList<Row>({
  isNeeded,
  isOutdated = false,
  ...options
}: KeptListOptions<Row>): KeptList<Row> {
  const [kept, setKept] = useState<KeptRows<Row>>({ isOutdated: true });
  const [run, setRun] = useState(0);
  const setRows = (rows: readonly Row[]) => setKept({ rows, isOutdated: false });
  const isWanting = kept.isOutdated || isOutdated;

  const load = useEffectEvent(async (signal: AbortSignal) => {
    options.onStart();
    try {
      const rows = await options.load(signal);
      if (signal.aborted) return;
      setRows(rows);
      options.onLoaded?.(rows);
    } catch {
      if (signal.aborted) return;
      setKept({ isOutdated: true });
      options.onFailure();
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each run loads once
  useEffect(() => {
    if (!isNeeded || !isWanting) return;
    const overtaken = new AbortController();
    void load(overtaken.signal);
    return () => overtaken.abort();
  }, [isNeeded, isWanting, run]);

  return {
    rows: kept.rows,
    setRows,
    reload() {
      setKept((current) => ({ ...current, isOutdated: true }));
      setRun((current) => current + 1);
    },
  };
}

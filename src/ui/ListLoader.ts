export interface Page<Row> {
  readonly rows: readonly Row[];
  /** Null or absent on the last page. */
  readonly nextCursor?: string | null | undefined;
}

export interface ListState<Row> {
  /** Absent until the first page has arrived. */
  readonly rows: readonly Row[] | undefined;
  readonly nextCursor: string | undefined;
  /** `first` covers the pause before the request, too. */
  readonly loading: "first" | "more" | undefined;
  /** Why the list could not be had; wrapped, as anything can be thrown. */
  readonly failure: { readonly error: unknown } | undefined;
  /** The next page could not be had. */
  readonly hasMoreFailed: boolean;
}

export type LoadPage<Row> = (cursor: string | undefined, signal: AbortSignal) => Promise<Page<Row>>;

/** The list from its beginning, with so many rows at least if there are as many. */
async function loadAnew<Row>(load: LoadPage<Row>, count: number, signal: AbortSignal): Promise<Page<Row>> {
  let page = await load(undefined, signal);
  while (page.nextCursor != null && page.rows.length < count && !signal.aborted) {
    const next = await load(page.nextCursor, signal);
    page = { ...next, rows: [...page.rows, ...next.rows] };
  }
  return page;
}

const empty: ListState<never> = {
  rows: undefined,
  nextCursor: undefined,
  loading: undefined,
  failure: undefined,
  hasMoreFailed: false,
};

/**
 * A list that comes in pages. One request runs at a time, a failure keeps the rows, and starting over drops
 * whatever still arrives. Whoever has gone far down the list stays there: it comes anew as far as they have gone.
 */
export class ListLoader<Row> {
  #state: ListState<Row> = empty;
  #request: AbortController | undefined;
  #timer: ReturnType<typeof setTimeout> | undefined;
  #load: LoadPage<Row> | undefined;
  /** So many rows has the person asked to see, if only just now. */
  #wantedCount = 0;
  readonly #listeners = new Set<() => void>();

  readonly getState = (): ListState<Row> => this.#state;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  };

  /** Loads the first page after the pause. Kept rows stay until it has arrived. */
  start(load: LoadPage<Row>, { pauseMs = 0, keepRows = false } = {}): void {
    this.#cancel();
    this.#load = load;
    this.#wantedCount = 0;
    this.#set({
      ...(keepRows ? this.#state : empty),
      loading: "first",
      nextCursor: undefined,
      failure: undefined,
      hasMoreFailed: false,
    });
    if (pauseMs === 0) void this.#fetch();
    else this.#timer = setTimeout(() => void this.#fetch(), pauseMs);
  }

  /** Drops the rows and whatever is under way. */
  clear(): void {
    this.#cancel();
    this.#load = undefined;
    this.#set(empty);
  }

  /** Loads the next page, when there is one and nothing else loads. */
  readonly loadMore = (): void => {
    const { rows = [], loading, nextCursor } = this.#state;
    if (loading !== undefined || nextCursor === undefined) return;
    this.#wantedCount = rows.length + 1;
    this.#ask(nextCursor);
  };

  /** Asks again for the page that could not be had, else for all. The rows stay until it has come. */
  readonly reload = (): void => this.#ask(this.#state.hasMoreFailed ? this.#state.nextCursor : undefined);

  /** Fetches the list anew, after something in it has changed. The rows stay until it has come. */
  readonly refresh = (): void => this.#ask(undefined);

  /** Does so unseen. Whatever is asked for or changed meanwhile goes first. */
  readonly renew = async (): Promise<void> => {
    const load = this.#load;
    const before = this.#state;
    const { rows: known, loading, failure, hasMoreFailed } = before;
    if (load === undefined || known === undefined || loading || failure || hasMoreFailed) return;
    const request = new AbortController();
    this.#request = request;
    const { rows, nextCursor } = await loadAnew(load, this.#wantedCount, request.signal);
    if (this.#state === before) this.#set({ ...before, rows, nextCursor: nextCursor ?? undefined });
  };

  /** Changes the loaded rows, after one was removed or replaced. */
  readonly updateRows = (update: (rows: readonly Row[]) => readonly Row[]): void => {
    const { rows } = this.#state;
    if (rows !== undefined) this.#set({ ...this.#state, rows: update(rows) });
    // What is on its way may have been written before the change.
    if (this.#state.loading === "first") this.refresh();
  };

  #ask(cursor: string | undefined): void {
    if (this.#load === undefined) return;
    this.#cancel();
    const loading = cursor === undefined ? "first" : "more";
    this.#set({ ...this.#state, loading, failure: undefined, hasMoreFailed: false });
    void this.#fetch(cursor, true);
  }

  async #fetch(cursor?: string, keepsRows = false): Promise<void> {
    const load = this.#load;
    if (load === undefined) return;
    const request = new AbortController();
    this.#request = request;
    const isFurther = cursor !== undefined;
    try {
      const page = await (isFurther
        ? load(cursor, request.signal)
        : loadAnew(load, this.#wantedCount, request.signal));
      if (request.signal.aborted) return;
      const rows = isFurther ? [...(this.#state.rows ?? []), ...page.rows] : page.rows;
      this.#wantedCount = rows.length;
      this.#set({
        rows,
        nextCursor: page.nextCursor ?? undefined,
        loading: undefined,
        failure: undefined,
        hasMoreFailed: false,
      });
    } catch (error) {
      if (request.signal.aborted) return;
      if (isFurther) {
        this.#set({ ...this.#state, loading: undefined, hasMoreFailed: true });
        return;
      }
      // Rows kept from before answer another question than the one that failed.
      const rows = keepsRows ? this.#state.rows : undefined;
      this.#set({ ...this.#state, rows, loading: undefined, failure: { error } });
    }
  }

  #cancel(): void {
    clearTimeout(this.#timer);
    this.#request?.abort();
  }

  #set(state: ListState<Row>): void {
    this.#state = state;
    for (const listener of this.#listeners) listener();
  }
}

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
  /** What the latest request failed with; wrapped, as anything can be thrown. */
  readonly failure: { readonly error: unknown; readonly cursor: string | undefined } | undefined;
}

export type LoadPage<Row> = (cursor: string | undefined, signal: AbortSignal) => Promise<Page<Row>>;

const empty: ListState<never> = {
  rows: undefined,
  nextCursor: undefined,
  loading: undefined,
  failure: undefined,
};

/**
 * A list that comes in pages. One request runs at a time, a failure keeps the rows, and starting over drops
 * whatever still arrives.
 */
export class ListLoader<Row> {
  #state: ListState<Row> = empty;
  #request: AbortController | undefined;
  #timer: ReturnType<typeof setTimeout> | undefined;
  #load: LoadPage<Row> | undefined;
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
    this.#set({
      ...(keepRows ? this.#state : empty),
      loading: "first",
      nextCursor: undefined,
      failure: undefined,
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
    const { loading, nextCursor } = this.#state;
    if (loading === undefined && nextCursor !== undefined) this.#ask(nextCursor);
  };

  /** Asks again for the page that could not be had, else for the first one. The rows stay until it has come. */
  readonly reload = (): void => this.#ask(this.#state.failure?.cursor);

  /** Begins again with the first page, after something in the list has changed. The rows stay until it has come. */
  readonly refresh = (): void => this.#ask(undefined);

  /** Fetches as many rows anew as there are, unseen. Whatever is asked for or changed meanwhile goes first. */
  readonly renew = async (): Promise<void> => {
    const load = this.#load;
    const before = this.#state;
    if (load === undefined || before.rows === undefined || before.loading || before.failure) return;
    const request = new AbortController();
    this.#request = request;
    const rows: Row[] = [];
    let cursor: string | undefined;
    do {
      const page = await load(cursor, request.signal);
      if (this.#state !== before) return;
      rows.push(...page.rows);
      cursor = page.nextCursor ?? undefined;
    } while (cursor !== undefined && rows.length < before.rows.length);
    this.#set({ ...before, rows, nextCursor: cursor });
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
    this.#set({ ...this.#state, loading: cursor === undefined ? "first" : "more", failure: undefined });
    void this.#fetch(cursor, true);
  }

  async #fetch(cursor?: string, keepsRows = false): Promise<void> {
    const request = new AbortController();
    this.#request = request;
    try {
      const page = await this.#load?.(cursor, request.signal);
      if (!page || request.signal.aborted) return;
      const before = cursor === undefined ? [] : (this.#state.rows ?? []);
      this.#set({
        rows: [...before, ...page.rows],
        nextCursor: page.nextCursor ?? undefined,
        loading: undefined,
        failure: undefined,
      });
    } catch (error) {
      if (request.signal.aborted) return;
      // Rows kept from before answer another question than the one that failed.
      const rows = keepsRows ? this.#state.rows : undefined;
      this.#set({ ...this.#state, rows, loading: undefined, failure: { error, cursor } });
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

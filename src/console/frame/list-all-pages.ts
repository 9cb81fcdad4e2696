const mostPages = 20;

/** Every entry of a list that the server gives page after page, as long as it is not endless. */
export async function listAllPages<Row>(
  ask: (cursor: string | null) => Promise<{ rows: readonly Row[]; nextCursor: string | null }>,
): Promise<Row[]> {
  const all: Row[] = [];
  let cursor: string | null = null;
  for (let page = 0; page < mostPages; page++) {
    const { rows, nextCursor } = await ask(cursor);
    all.push(...rows);
    if (nextCursor === null) break;
    cursor = nextCursor;
  }
  return all;
}

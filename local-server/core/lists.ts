import * as z from "zod/mini";
import { checked, queryInteger } from "../../src/contracts/fields";

/** Which part of a list a request asks for. A cursor is simply where the next page begins. */
export const PageQuery = z.object({
  q: z._default(checked(z.string(), z.trim()), ""),
  limit: z._default(queryInteger(1, 100), 50),
  cursor: z._default(queryInteger(0), 0),
});

export function cutPage<T>(
  items: readonly T[],
  { cursor, limit }: { cursor: number; limit: number },
): { page: T[]; nextCursor: string | null } {
  const end = cursor + limit;
  return { page: items.slice(cursor, end), nextCursor: end < items.length ? String(end) : null };
}

export function contains(text: string, query: string): boolean {
  return text.toLocaleLowerCase().includes(query.toLocaleLowerCase());
}

/** The last of those that have the same key, each at the place of the first. */
export function distinctBy<T>(items: readonly T[], keyOf: (item: T) => string): T[] {
  return [...new Map(items.map((item) => [keyOf(item), item])).values()];
}

/** Puts the wanted ids into their new order; each of the others stays behind the one that it followed. */
export function reorder(current: readonly string[], wanted: readonly string[]): string[] {
  const result = [...wanted];
  current.forEach((id, index) => {
    if (result.includes(id)) return;
    const before = current[index - 1];
    result.splice(before === undefined ? 0 : result.indexOf(before) + 1, 0, id);
  });
  return result;
}

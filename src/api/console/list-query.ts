/** Which page of a console list to load; the cursor is the `nextCursor` of the page before. */
export interface AdminListOptions {
  limit?: number;
  query?: string;
  cursor?: string | null;
}

export const buildAdminListQuery = ({ limit = 50, query, cursor }: AdminListOptions) => ({
  limit,
  q: query?.trim() || undefined,
  cursor: cursor || undefined,
});

/** What had the focus last, and passes it on when it goes; none where it goes without the person's doing. */
export const lastFocus: { element: Element | null } = { element: null };

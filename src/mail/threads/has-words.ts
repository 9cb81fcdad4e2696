/** Whether one of the texts has what a search is for; the server searches only the mails themselves. */
export function hasWords(query: string, ...texts: string[]): boolean {
  const wanted = query.toLowerCase();
  return texts.some((text) => text.toLowerCase().includes(wanted));
}

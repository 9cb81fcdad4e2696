const most = 5000;
const kept = 2500;

/** Remembers which messages have arrived, so that a second copy counts for nothing. */
export class SeenIds {
  private ids = new Set<string>();

  /** Records the id and tells whether it was known. */
  remember(id: string): boolean {
    if (this.ids.has(id)) return true;
    this.ids.add(id);
    if (this.ids.size > most) this.ids = new Set([...this.ids].slice(-kept));
    return false;
  }

  rememberAll(messages: Iterable<{ id: string }>): void {
    for (const { id } of messages) this.remember(id);
  }
}

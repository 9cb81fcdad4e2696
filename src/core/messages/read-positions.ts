/** How far the person has read a conversation. */
export interface ReadPosition {
  readonly sequence: number;
  /** The server knows of it. */
  readonly isTold: boolean;
}

/**
 * How far the person has read each conversation, here or on another device. What the server answers may have been
 * written before that.
 */
export class ReadPositions {
  private readonly positions = new Map<string, ReadPosition>();

  get(conversationId: string): number {
    return this.positions.get(conversationId)?.sequence ?? 0;
  }

  /** Whether the server knows of all that has been read. */
  isTold(conversationId: string): boolean {
    return this.positions.get(conversationId)?.isTold !== false;
  }

  note(conversationId: string, sequence: number, isTold: boolean): void {
    const known = this.get(conversationId);
    const isNews = sequence > known || (sequence === known && isTold);
    if (isNews) this.positions.set(conversationId, { sequence, isTold });
  }

  /** The person has marked all that comes after a message as unread again. */
  goBack(conversationId: string, sequence: number): void {
    this.positions.set(conversationId, { sequence, isTold: true });
  }

  /** How far the person has read where the server could not be told of it. */
  listUntold(): [conversationId: string, sequence: number][] {
    return [...this.positions].flatMap(([id, { sequence, isTold }]) => (isTold ? [] : [[id, sequence]]));
  }

  /** Begins to watch; the returned function lists what an answer that was asked for now cannot know yet. */
  watch(): () => [conversationId: string, sequence: number][] {
    const before = new Map(this.positions);
    return () =>
      [...this.positions].flatMap(([id, position]) =>
        position.isTold && before.get(id) === position ? [] : [[id, position.sequence]],
      );
  }
}

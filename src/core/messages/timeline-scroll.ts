const nearLatest = 120;
const farFromLatest = 4000;
const nearTop = 40;
const anchorTolerance = 0.5;

const userScrollMs = 1500;
/** Dragging the scroll bar sends no more events than the press. */
export const scrollBarPressMs = 5000;

/** The part of a scrolling element that its rules need. */
export interface ScrollBox {
  scrollTop: number;
  readonly scrollHeight: number;
  readonly clientHeight: number;
}

function measureScrollPosition({ scrollTop, scrollHeight, clientHeight }: ScrollBox) {
  const distance = Math.max(0, scrollHeight - scrollTop - clientHeight);
  return { following: distance <= nearLatest, far: distance >= farFromLatest };
}

/**
 * Where the list of the open conversation stands: it follows the latest message, or holds the reader's place
 * while earlier messages are put above it.
 */
export class TimelineScroll {
  #box: ScrollBox | undefined;
  #topOf: (elementId: string) => number | undefined = () => undefined;
  #following = true;
  #reachesLatest = true;
  /** As the list was left or found last. */
  #last = { top: 0, scrollHeight: 0, clientHeight: 0 };
  #userUntil = 0;
  #dismissed = false;
  #anchor: { elementId: string; top: number } | undefined;

  constructor(readonly now: () => number = () => performance.now()) {}

  get isFollowing(): boolean {
    return this.#following;
  }

  /** Whether the latest message is in sight, or comes into sight as the list follows it. */
  get isAtLatest(): boolean {
    const box = this.#box;
    return (
      this.#following || (this.#reachesLatest && box !== undefined && measureScrollPosition(box).following)
    );
  }

  /** Whether all there is can be seen at once: nobody can scroll to its end. Behind another screen a list has no height. */
  get isWhole(): boolean {
    const box = this.#box;
    return this.#reachesLatest && box !== undefined && box.clientHeight >= (box.scrollHeight || 1);
  }

  /** Takes charge of a list; `topOf` gives the place of one of its elements on the screen. */
  attach(box: ScrollBox, topOf: (elementId: string) => number | undefined): () => void {
    this.#box = box;
    this.#topOf = topOf;
    return () => {
      if (this.#box === box) this.#box = undefined;
    };
  }

  /** Another conversation, or another place in it, is being opened. */
  reset(following: boolean): void {
    this.#following = following;
    this.#reachesLatest = true;
    this.#last = { top: 0, scrollHeight: 0, clientHeight: 0 };
    this.#userUntil = 0;
    this.#dismissed = false;
    this.#anchor = undefined;
  }

  /** The list ends in the past: its end is not the latest message, so there is nothing to follow. */
  endInPast(): void {
    this.#reachesLatest = false;
    this.#following = false;
  }

  /** Goes to the latest message and stays there. */
  followLatest(): void {
    this.#anchor = undefined;
    this.#dismissed = false;
    this.#following = this.#reachesLatest;
    this.settle();
  }

  /** Something else decides from now on where the list stands. */
  stopFollowing(): void {
    this.#following = false;
    this.#anchor = undefined;
  }

  /** For a while, whatever scrolls the list counts as done by the reader. */
  startUserScroll(duration = userScrollMs): void {
    this.#anchor = undefined;
    this.#userUntil = this.now() + duration;
  }

  endUserScroll(): void {
    this.#userUntil = 0;
  }

  /** Keeps the first of these elements that is drawn where it stands while the list changes above it. */
  holdPlace(elementIds: Iterable<string>): void {
    if (this.#following) return;
    for (const elementId of elementIds) {
      const top = this.#topOf(elementId);
      if (top === undefined) continue;
      this.#anchor = { elementId, top };
      return;
    }
  }

  releasePlace(): void {
    this.#anchor = undefined;
  }

  /** Hides the way back to the latest message until the reader has been near it again. */
  dismiss(): void {
    this.#dismissed = true;
  }

  /** After a change of the list or its size: back to the latest message, or to the reader's place. */
  settle(): { far: boolean } {
    const box = this.#box;
    if (box === undefined) return { far: false };
    if (this.#following) box.scrollTop = box.scrollHeight;
    else this.#restorePlace(box);
    this.#remember(box);
    return { far: this.#isFar(measureScrollPosition(box).far) };
  }

  /** After a scroll event: where the list stands now, and whether the reader brought it there. */
  followScroll(): { byUser: boolean; atTop: boolean; following: boolean; far: boolean } {
    const box = this.#box;
    if (box === undefined) return { byUser: false, atTop: false, following: this.#following, far: false };
    const { following, far } = measureScrollPosition(box);
    const byUser = this.now() < this.#userUntil;
    const isNearLatest = following && this.#reachesLatest;
    this.#following = isNearLatest || (this.#following && !this.#hasLeftLatest(box, byUser));
    this.#remember(box);
    if (!far) this.#dismissed = false;
    return { byUser, atTop: box.scrollTop <= nearTop, following: this.#following, far: this.#isFar(far) };
  }

  /**
   * Whether the reader has gone up, by whatever means: selecting text scrolls, too, and so does a search in the page.
   * Where the list has changed its size, its layout may have moved it.
   */
  #hasLeftLatest({ scrollTop, scrollHeight, clientHeight }: ScrollBox, byUser: boolean): boolean {
    const isSameSize = scrollHeight === this.#last.scrollHeight && clientHeight === this.#last.clientHeight;
    return scrollTop < this.#last.top && (byUser || isSameSize);
  }

  #remember({ scrollTop, scrollHeight, clientHeight }: ScrollBox): void {
    this.#last = { top: scrollTop, scrollHeight, clientHeight };
  }

  #isFar(far: boolean): boolean {
    return far && !this.#following && !this.#dismissed;
  }

  #restorePlace(box: ScrollBox): void {
    const top = this.#anchor && this.#topOf(this.#anchor.elementId);
    if (this.#anchor === undefined || top === undefined) return;
    const moved = top - this.#anchor.top;
    if (Math.abs(moved) > anchorTolerance) box.scrollTop += moved;
  }
}

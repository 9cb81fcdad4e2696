export interface WindowPlace {
  left: number;
  top: number;
  width: number;
  height: number;
}

interface PageSize {
  width: number;
  height: number;
}

const margin = 12;
const least = { width: 280, height: 300 };

const limit = (value: number, lowest: number, highest: number) => Math.max(lowest, Math.min(value, highest));

/** The nearest place at which the whole window is in sight. */
export function clampCallWindow(place: WindowPlace, page: PageSize): WindowPlace {
  const width = limit(page.width - 2 * margin, 1, place.width);
  const height = limit(page.height - 2 * margin, 1, place.height);
  return {
    left: limit(place.left, margin, page.width - width - margin),
    top: limit(place.top, margin, page.height - height - margin),
    width,
    height,
  };
}

export function moveCallWindow(place: WindowPlace, dx: number, dy: number, page: PageSize): WindowPlace {
  return clampCallWindow({ ...place, left: place.left + dx, top: place.top + dy }, page);
}

/** Pulls the upper left corner; the lower right one stays where it is. */
export function resizeCallWindow(place: WindowPlace, dx: number, dy: number, page: PageSize): WindowPlace {
  const right = Math.min(place.left + place.width, page.width - margin);
  const bottom = Math.min(place.top + place.height, page.height - margin);
  const width = Math.max(1, Math.min(Math.max(least.width, place.width - dx), right - margin));
  const height = Math.max(1, Math.min(Math.max(least.height, place.height - dy), bottom - margin));
  return clampCallWindow({ left: right - width, top: bottom - height, width, height }, page);
}

const ascending = (one: number, other: number) => one - other;

interface Box {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** How far the window stands from the right and the lower edge of the page, and how high it may be there. */
export interface Corner {
  right: number;
  bottom: number;
  maxHeight: number;
}

const usual = { right: 20, bottom: 24 };
const gap = 8;
/** Any lower, and it would not show all its buttons. */
const leastHeight = 240;

/**
 * Where the window stands until somebody moves it: in the lower right corner, or as near to it as it covers nothing that
 * people use; it is lower where there is little room. As long as its place is free, it keeps that.
 */
export function findOpenCorner(
  wanted: PageSize,
  page: PageSize,
  taken: readonly Box[],
  present?: Omit<Corner, "maxHeight">,
): Corner {
  const rightmost = Math.max(margin, page.width - wanted.width - margin);
  const highest = Math.max(margin, page.height - Math.min(wanted.height, leastHeight) - margin);
  // A window almost as wide as the page stands in its middle.
  const right = Math.min(usual.right, Math.max(margin, (page.width - wanted.width) / 2));
  const bottoms = [usual.bottom, ...taken.map(({ top }) => page.height - top + gap)];
  // Beside a panel, where the window leaves room enough to read at its left.
  const besides = taken
    .map(({ left }) => page.width - left + gap)
    .filter((edge) => page.width - edge >= 3 * wanted.width);
  const places = [right, ...besides.toSorted(ascending), rightmost].flatMap((edge) =>
    bottoms.toSorted(ascending).map((bottom) => ({ right: edge, bottom })),
  );
  /** Up to the next thing above it where that leaves enough, else up to the top of the page. */
  const findRoom = (right: number, bottom: number) => {
    const [x, y] = [page.width - right, page.height - bottom];
    const tops = taken
      .filter((box) => box.left < x && box.right > x - wanted.width)
      .map((box) => box.bottom + gap)
      .filter((top) => top <= y - leastHeight);
    return y - Math.max(margin, ...tops);
  };
  const countCovered = ({ right, bottom, maxHeight }: Corner) => {
    const [x, y] = [page.width - right, page.height - bottom];
    return taken.reduce((sum, box) => {
      const width = Math.min(box.right, x) - Math.max(box.left, x - wanted.width);
      const height = Math.min(box.bottom, y) - Math.max(box.top, y - Math.min(wanted.height, maxHeight));
      return sum + Math.max(0, width) * Math.max(0, height);
    }, 0);
  };
  return [present ?? { right, bottom: usual.bottom }, ...places]
    .map((place) => {
      const bottom = limit(place.bottom, margin, highest);
      const edge = limit(place.right, margin, rightmost);
      return { right: edge, bottom, maxHeight: findRoom(edge, bottom) };
    })
    .reduce((best, corner) => (countCovered(corner) < countCovered(best) ? corner : best));
}

/** What the newest message needs below the window. */
const messageHeight = 88;

/**
 * Where the window stands on a phone during a call: where the messages begin, for the newest are right above what people
 * type into. None where there is too little room.
 */
export function findUpperPlace(
  wanted: PageSize,
  page: PageSize,
  messagesTop: number,
  taken: readonly Box[],
): Corner | undefined {
  const top = messagesTop + gap;
  const room = Math.min(page.height - margin, ...taken.map((box) => box.top - gap)) - top;
  const least = Math.min(wanted.height, leastHeight);
  if (room < least) return undefined;
  const maxHeight = Math.max(least, room - messageHeight);
  const height = Math.min(wanted.height, maxHeight);
  return {
    right: Math.max(margin, (page.width - wanted.width) / 2),
    bottom: page.height - top - height,
    maxHeight,
  };
}

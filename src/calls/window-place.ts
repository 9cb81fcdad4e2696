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

import { getFreeHeight } from "../../lib/screen";

/** Less than what a phone held sideways has without its keyboard. */
const lowPx = 320;
/** The same in letters: where these are larger, the bars around a conversation leave its words less room. */
const crowdedRem = 20;

function mark(): void {
  const { documentElement: page } = document;
  const height = getFreeHeight();
  const rem = Number.parseFloat(getComputedStyle(page).fontSize);
  page.toggleAttribute("data-low", height < lowPx);
  page.toggleAttribute("data-crowded", height < crowdedRem * rem);
}

/** Marks a page that has little height left, for the stylesheets. Returns the way to stop. */
export function markLowPage(): () => void {
  const life = new AbortController();
  mark();
  addEventListener("resize", mark, { signal: life.signal });
  visualViewport?.addEventListener("resize", mark, { signal: life.signal });
  return () => life.abort();
}

/** The player's styles have a fixed address, for the manual's pages, too. */
export const tourStylesUrl = "/manual/screen-tour.css";

/** Fetches the styles ahead of the player, which shows nothing without them; fails where there is no connection. */
export async function prepareTourStyles(): Promise<void> {
  await fetch(tourStylesUrl);
}

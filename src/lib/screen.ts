/** Whether one pane at a time fills the screen, as on a phone. */
export function isNarrowScreen(): boolean {
  return matchMedia("(max-width: 640px)").matches;
}

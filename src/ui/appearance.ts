import type { Preferences } from "../contracts/account";

type Appearance = Pick<
  Preferences,
  "theme" | "messageDensity" | "fontSize" | "reduceMotion" | "highContrast" | "showAvatars"
>;

/** Shows the page the way the person prefers it: the stylesheets read these attributes of its root. */
export function applyAppearance(appearance: Appearance): void {
  const { dataset } = document.documentElement;
  dataset.theme = appearance.theme;
  dataset.density = appearance.messageDensity;
  dataset.fontSize = appearance.fontSize;
  dataset.reduceMotion = String(appearance.reduceMotion);
  dataset.highContrast = String(appearance.highContrast);
  dataset.showAvatars = String(appearance.showAvatars);
}

/** Whether nothing may move, by the person's own setting or the system's. */
export function isMotionReduced(): boolean {
  return (
    document.documentElement.dataset.reduceMotion === "true" ||
    matchMedia("(prefers-reduced-motion: reduce)").matches
  );
}

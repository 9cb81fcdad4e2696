import { useCore, useSlice } from "../core/context";
import type { RouteScreen } from "../core/feature";

/** The screen that the page's address names, if it is not a conversation. */
export function useRouteScreen(): RouteScreen | undefined {
  const { features } = useCore();
  const kind = useSlice(({ view }) => view.route.kind);
  return features.map(({ screens }) => screens?.[kind]).find((screen) => screen !== undefined);
}

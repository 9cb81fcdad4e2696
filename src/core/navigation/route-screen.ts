import type { AppRoute } from "../../lib/routes";
import { useCore, useSlice } from "../context";
import type { Core } from "../core";
import type { RouteScreen } from "../feature";

/** The screen that an address names, if it is not a conversation. */
export function findRouteScreen({ features }: Core, kind: AppRoute["kind"]): RouteScreen | undefined {
  return features.map(({ screens }) => screens?.[kind]).find((screen) => screen !== undefined);
}

export function useRouteScreen(): RouteScreen | undefined {
  return findRouteScreen(
    useCore(),
    useSlice(({ view }) => view.route.kind),
  );
}

import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import type { ConsolePages } from "../frame/console-pages";

export const peoplePages: ConsolePages = {
  groups: lazyScreen(
    () =>
      withEnglish(
        import("./groups/UserGroupsPage"),
        () => import("../english"),
        () => import("./english"),
      ),
    (module) => module.UserGroupsPage,
  ),
};

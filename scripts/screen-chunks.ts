import { resolve } from "node:path";
import type { Rolldown } from "vite";

const workspace = ["workspace/Workspace.tsx"];

/** They can be open without the workspace. */
const otherScreens = [
  "app/MobileRoot.tsx",
  "app/sign-in/AppViewChoiceScreen.tsx",
  "app/sign-in/Interruption.tsx",
  "app/sign-in/SignInRouter.tsx",
  "lib/native-push.ts",
];

type Context = Parameters<Extract<Rolldown.CodeSplittingGroup["name"], CallableFunction>>[1];

function comeWith(screens: string[], context: Context): Set<string> {
  const modules = new Set(screens.map((path) => resolve(import.meta.dirname, "../src", path)));
  for (const id of modules)
    for (const imported of context.getModuleInfo(id)?.importedIds ?? []) modules.add(imported);
  return modules;
}

/**
 * Keeps what the first screens need in one file each. Left alone, every module that later files use, too, would
 * stand in a file of its own: twice as many requests before a conversation can be read, and more bytes in all.
 */
export function screenChunks(): Rolldown.CodeSplittingGroup {
  let needed: { start: Set<string>; workspace: Set<string>; otherwise: Set<string> } | undefined;
  return {
    debugName: "first screens",
    includeDependenciesRecursively: false,
    name(module, context) {
      needed ??= {
        start: comeWith(["app/main.tsx"], context),
        workspace: comeWith(workspace, context),
        otherwise: comeWith(otherScreens, context),
      };
      if (needed.start.has(module)) return "start";
      if (!needed.workspace.has(module)) return null;
      return needed.otherwise.has(module) ? "common" : "Workspace";
    },
  };
}

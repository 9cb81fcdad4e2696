import { type ComponentType, createElement, lazy, type ReactNode, useState } from "react";
import { createUuidV4 } from "./uuid";

/** A screen whose code comes separately. */
interface LazyScreen<Props> {
  (props: Props): ReactNode;
  /** Fetches the code ahead of time: the screen then stands at once, without its fallback. */
  prepare(): Promise<unknown>;
}

/** React remembers that a screen could not be fetched, and would never ask again. */
const failedScreens = new Set<() => void>();

/** Lets what could not be fetched be fetched again, once that has been told. */
export function forgetFailedScreens(): void {
  for (const forget of failedScreens) forget();
  failedScreens.clear();
}

/**
 * A screen that is fetched when it is first drawn. Declare it beside the place that mounts it:
 * `const PollDialog = lazyScreen(() => import("./PollDialog"), (module) => module.PollDialog);`
 */
export function lazyScreen<Module, Props extends object>(
  load: () => Promise<Module>,
  pick: (module: Module) => ComponentType<Props>,
): LazyScreen<Props> {
  let ready: ComponentType<Props> | undefined;
  const prepare = async () => {
    const component = pick(await loadChunkWithRetry(load));
    ready = component;
    return { default: component };
  };
  const fetchOnce = (): ComponentType<Props> =>
    lazy(() =>
      prepare().catch((error: unknown) => {
        failedScreens.add(() => {
          pending = fetchOnce();
        });
        throw error;
      }),
    );
  let pending = fetchOnce();

  // biome-ignore lint/correctness/noComponentHookFactories: each screen is declared once, as its module loads
  function Screen(props: Props): ReactNode {
    // React holds back what follows a fallback, so code that is here already goes past it. Chosen once for
    // each mount: to change over in the middle of its life would cost the screen its state.
    const [Component] = useState(() => ready ?? pending);
    return createElement(Component, props);
  }
  return Object.assign(Screen, { prepare });
}

/** Dispatched when a chunk cannot be had although the server answers; whoever prevents the default reloads the page. */
export const chunkMissingEvent = "pellora:chunk-missing";

const serverPauseMs = 2000;

/** Where chunks have come from that had failed at first: whoever asks again needs no connection. */
const renewedUrls = new Map<string, string>();

/**
 * Loads a chunk; after a failure it waits until the server can be reached, and tries again. A stylesheet that failed
 * comes anew with `load`, by the bundler's own doing. Where written words or a call wait for it, it fails even if the page
 * is to reload for the missing chunk: the reload waits for them in turn.
 */
export async function loadChunkWithRetry<Module>(
  load: () => Promise<Module>,
  { holdsPage = false } = {},
): Promise<Module> {
  let failedUrl: string | undefined;
  for (let isRetry = false; ; isRetry = true) {
    try {
      return await (failedUrl === undefined ? load() : importAnew<Module>(failedUrl));
    } catch (error) {
      failedUrl ??= findFailedModuleUrl(error, location.origin);
      if (!isRetry && failedUrl !== undefined && renewedUrls.has(failedUrl)) continue;
      if (isRetry && (await isServerThere())) {
        const isLost = dispatchEvent(new Event(chunkMissingEvent, { cancelable: true }));
        if (isLost || holdsPage) throw error;
        return new Promise<never>(() => {});
      }
      await waitForServer();
    }
  }
}

async function isServerThere(): Promise<boolean> {
  if (!navigator.onLine) return false;
  const answer = await fetch("/", { method: "HEAD", cache: "no-store" }).catch(() => undefined);
  return answer !== undefined && answer.status < 500;
}

async function waitForServer(): Promise<void> {
  while (!(await isServerThere())) {
    await new Promise<void>((resolve) => {
      if (navigator.onLine) setTimeout(resolve, serverPauseMs);
      else addEventListener("online", () => resolve(), { once: true });
    });
  }
}

/** Browsers remember that a module failed, so only an address they have not seen is fetched again. */
async function importAnew<Module>(failedUrl: string): Promise<Module> {
  const url = renewedUrls.get(failedUrl) ?? `${failedUrl}?network-retry=${createUuidV4()}`;
  const module: Module = await import(/* @vite-ignore */ url);
  renewedUrls.set(failedUrl, url);
  return module;
}

/** The address of the module that a failed import names, if it is one of this client's own chunks. */
export function findFailedModuleUrl(error: unknown, origin: string): string | undefined {
  if (!(error instanceof TypeError)) return undefined;
  const address = /https?:\/\/[^\s"'`<>]+/.exec(error.message)?.[0];
  if (address === undefined || !URL.canParse(address)) return undefined;
  const url = new URL(address);
  const isOwnChunk =
    url.origin === origin &&
    url.username === "" &&
    url.password === "" &&
    /^\/assets\/[\w-]+\.js$/.test(url.pathname);
  return isOwnChunk ? url.href : undefined;
}

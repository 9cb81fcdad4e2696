/*
 * Plays the desktop shell against the restart guard. A fake bridge keeps the two callbacks that
 * the guard registers, and the test then calls them as the shell would. A separate event target
 * carries the events, so that listeners can record their order and object.
 */
import { afterEach, expect, it, vi } from "vitest";
import { flushDraftsEvent, installUpdateRestartGuard, prepareUpdateRestartEvent } from "./update-restart";

afterEach(() => vi.unstubAllGlobals());

it("lets the shell restart only after drafts are saved and nobody objects", () => {
  const page = new EventTarget();
  vi.stubGlobal("dispatchEvent", page.dispatchEvent.bind(page));
  let mayRestart = () => true;
  let cancelled = () => {};
  vi.stubGlobal("pelloraDesktop", {
    onBeforeUpdateRestart: (ask: () => boolean) => {
      mayRestart = ask;
    },
    onUpdateRestartCancelled: (listener: () => void) => {
      cancelled = listener;
    },
  });
  const root = { firstElementChild: null as object | null, inert: false };
  installUpdateRestartGuard(root as HTMLElement);

  const heard: string[] = [];
  let objecting = true;
  page.addEventListener(flushDraftsEvent, () => heard.push("drafts"));
  page.addEventListener(prepareUpdateRestartEvent, (question) => {
    heard.push("question");
    if (objecting) question.preventDefault();
  });

  // An empty root is refused before either event goes out, hence nothing heard.
  expect([mayRestart(), heard]).toEqual([false, []]);
  root.firstElementChild = {};
  // Array entries are evaluated from left to right, so inert and heard are read after the answer.
  expect([mayRestart(), root.inert, heard]).toEqual([false, false, ["drafts", "question"]]);
  objecting = false;
  expect([mayRestart(), root.inert]).toEqual([true, true]);
  cancelled();
  expect(root.inert).toBe(false);
});

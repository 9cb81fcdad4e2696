/*
 * Checks how the assistant's panel opens and closes as the site's settings, the stored state and
 * the kind of screen change. Each test builds a core, starts `later` on it, and switches the
 * `assistant.ask` feature or toggles the panel; whether `later` starts before or after those steps
 * matters to the result. What is visible and what counts as open are two questions, since the
 * answers can differ.
 */
import { afterEach, expect, test, vi } from "vitest";
import type { Core } from "../core/core";
import { setStandingPanel } from "../core/navigation/navigate";
import { getShownPanelName } from "../core/navigation/view";
import { anAssistant, createTestCore } from "../core/test-core";
import { keepFocusAway } from "../ui/useDialogFocus";
import { isAssistantOpen, toggleAssistant } from "./assistant";
import { later } from "./later";
import { panelState } from "./panel/panel-state";

// The real functions still run; vitest only records their calls, which the last test counts.
vi.mock("../ui/useDialogFocus", { spy: true });

const key = "pellora-ai-assistant-panel:user";

function switchAssistant(core: Core, enabled: boolean): void {
  core.patch("team", { aiSettings: anAssistant({ features: [{ featureKey: "assistant.ask", enabled }] }) });
}

const isShown = (core: Core) => getShownPanelName(core.state.view) === "assistant";

afterEach(() => vi.unstubAllGlobals());

test("the assistant opens as it was left, and stays away while the site has none", () => {
  const core = createTestCore();
  localStorage.setItem(key, '{"open":true,"scope":"team"}');
  const stop = later.start(core);
  // Until the feature is switched on, the stored `open` isn't enough to show the panel, hence the
  // first `false`.
  const seen = [isShown(core)];
  for (const enabled of [true, false, true]) {
    switchAssistant(core, enabled);
    seen.push(isShown(core));
  }
  expect(seen).toEqual([false, true, false, true]);

  // What another window has left out stays out.
  localStorage.setItem(key, '{"open":true,"scope":"channel"}');
  // Storage now has the scope `channel`, though this core began with `team`. The toggle closes the
  // panel and keeps the scope that it finds in storage.
  toggleAssistant(core);
  expect([isShown(core), localStorage.getItem(key)]).toEqual([false, '{"open":false,"scope":"channel"}']);
  switchAssistant(core, false);
  // Without the feature a toggle reports `false`, and it leaves no wish to open behind: the panel
  // stays shut after the switch back.
  expect(toggleAssistant(core)).toBe(false);
  switchAssistant(core, true);
  expect(isShown(core)).toBe(false);
  stop();
});

test("on a phone the assistant waits as it was left when the site has it again, and covers no conversation", () => {
  const core = createTestCore();
  switchAssistant(core, true);
  later.start(core);
  // Every media query matches from here on, so the core takes the screen for a phone's.
  vi.stubGlobal("matchMedia", () => ({ matches: true }));
  toggleAssistant(core);
  for (const enabled of [false, true]) {
    switchAssistant(core, enabled);
    expect([isShown(core), isAssistantOpen(core.state)]).toEqual([false, true]);
  }
  // One press shows the panel instead of closing it, though it already counts as open.
  toggleAssistant(core);
  expect(isShown(core)).toBe(true);
});

test("a summary that is being read stays when the site has the rest of the assistant again", () => {
  const core = createTestCore();
  switchAssistant(core, false);
  later.start(core);
  // Puts the panel up while the feature is off, which a toggle refuses to do.
  setStandingPanel(core, "assistant");
  switchAssistant(core, true);
  expect(isShown(core)).toBe(true);
  toggleAssistant(core);
  for (const enabled of [false, true]) switchAssistant(core, enabled);
  expect(isShown(core)).toBe(false);
});

test("an assistant that was opened before this code was there counts as left open", () => {
  const core = createTestCore();
  switchAssistant(core, true);
  toggleAssistant(core);
  later.start(core);
  expect([isShown(core), localStorage.getItem(key)]).toEqual([true, '{"open":true,"scope":"channel"}']);
});

test("whoever comes back from connecting an account goes on where they did, and a reload does not", () => {
  const core = createTestCore({}, "/?connector=gmail");
  later.start(core);
  switchAssistant(core, true);
  expect([isShown(core), panelState.get(core).view]).toEqual([true, "connectors"]);
  // The query is gone from the address, so a reload finds no `connector` to act on.
  expect(location.pathname + location.search).toBe("/channels/general");
});

test("whoever is writing to the assistant as it is switched off goes on in no composer, and reads why", () => {
  const core = createTestCore();
  switchAssistant(core, true);
  later.start(core);
  toggleAssistant(core);
  expect(keepFocusAway).not.toHaveBeenCalled();
  const isPanel = (place: string) => place === ".ai-assistant" || null;
  // Both lookups answer for `.ai-assistant` alone, so the focus seems to lie in the panel, and the
  // panel to be on the page.
  Object.assign(document, { activeElement: { closest: isPanel }, querySelector: isPanel });
  switchAssistant(core, false);
  expect([isShown(core), vi.mocked(keepFocusAway).mock.calls.length]).toEqual([false, 1]);
  expect(core.state.feedback.notices).toEqual([{ text: "관리자가 AI 도우미를 비활성화했습니다." }]);
});

/*
 * Checks the order in which layers close: the second toggle replaces the first menu's layer, so
 * one close empties view.menu and the next reaches the help.
 */
import { expect, test, vi } from "vitest";
import { toggleMenu } from "../../core/navigation/navigate";
import { createTestCore } from "../../core/test-core";
import { addKeyLayer, closeLatestLayer, hasLayers } from "../../ui/key-layers";
import { layerMenus } from "./layer-menus";

test("a menu closes before what was open when it was opened", () => {
  const core = createTestCore();
  const stop = layerMenus(core);
  const closeHelp = vi.fn();
  const removeHelp = addKeyLayer({ onEscape: closeHelp });

  toggleMenu(core, "more:timeline:m1");
  toggleMenu(core, "more:timeline:m2");
  closeLatestLayer();
  expect(core.state.view.menu).toBeUndefined();
  expect(closeHelp).not.toHaveBeenCalled();
  closeLatestLayer();
  expect(closeHelp).toHaveBeenCalledOnce();

  removeHelp();
  toggleMenu(core, "more:timeline:m1");
  // Stopping with a menu open must also take its layer away; the help's has gone already.
  stop();
  expect(hasLayers(0)).toBe(false);
});

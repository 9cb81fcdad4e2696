/*
 * Checks which key presses the layers in key-layers use up and which go on to the workspace. The
 * tests open layers, send made-up events straight to handleLayerKey and read the outcome from the
 * two spies on the event. The stack of layers lives in the module and outlasts a test, so each one
 * must leave it empty.
 */
import { afterEach, expect, test, vi } from "vitest";
import { addKeyLayer, handleLayerKey } from "./key-layers";

const removals: (() => void)[] = [];
/**
 * Keeps the way to take the layer away, so that a test need not clean up.
 */
const open = (...layer: Parameters<typeof addKeyLayer>) => removals.push(addKeyLayer(...layer));
// splice(0) empties the list as it hands it over, so no removal runs twice.
afterEach(() => {
  for (const remove of removals.splice(0)) remove();
});

function press(key: string, state: { isComposing?: boolean; defaultPrevented?: boolean } = {}) {
  // The given state is spread last and so wins over the defaults.
  const event = {
    key,
    isComposing: false,
    defaultPrevented: false,
    preventDefault: vi.fn(),
    stopPropagation: vi.fn(),
    ...state,
  };
  handleLayerKey(event);
  return {
    consumed: event.preventDefault.mock.calls.length > 0,
    reachesWorkspace: event.stopPropagation.mock.calls.length === 0,
  };
}

test("Escape closes the topmost layer only, and the workspace hears nothing of it", () => {
  const closeDialog = vi.fn();
  const closeMenu = vi.fn();
  open({ onEscape: closeDialog });
  open({ onEscape: closeMenu });
  expect(press("Escape")).toEqual({ consumed: true, reachesWorkspace: false });
  expect(closeMenu).toHaveBeenCalledOnce();
  expect(closeDialog).not.toHaveBeenCalled();
});

test("Escape that ends a composition, or that a widget inside has used, closes nothing", () => {
  const close = vi.fn();
  open({ onEscape: close });
  expect(press("Escape", { isComposing: true }).reachesWorkspace).toBe(false);
  press("Escape", { defaultPrevented: true });
  expect(close).not.toHaveBeenCalled();
});

test("shortcuts rest while a layer seals the page off, also under a menu of that layer", () => {
  expect(press("k").reachesWorkspace).toBe(true);
  open({ sealed: true, onEscape: vi.fn() });
  open({ onEscape: vi.fn() });
  expect(press("k")).toEqual({ consumed: false, reachesWorkspace: false });
});

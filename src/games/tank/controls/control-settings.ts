import * as z from "zod/mini";
import { oneOf } from "../../../contracts/fields";
import { parseJson } from "../../../lib/parse-json";
import { readStorageItem, writeStorageItem } from "../../../lib/storage";

/** What one does with keys or buttons that are held, each named after the key that always does it. */
export const Control = oneOf(["ArrowLeft", "ArrowRight", "ArrowUp", "ArrowDown", "Space"]);
export type Control = z.infer<typeof Control>;

const ControlSettings = z.object({
  colourSafe: z._default(z.boolean(), false),
  /** By the code of a key. */
  bindings: z._default(z.record(z.string(), Control), {}),
});
export type ControlSettings = z.infer<typeof ControlSettings>;
export type Bindings = ControlSettings["bindings"];

const storageKey = "ondrel:tank-controls";

export function readControlSettings(): ControlSettings {
  const stored = ControlSettings.safeParse(parseJson(readStorageItem("persistent", storageKey)));
  return stored.data ?? ControlSettings.parse({});
}

export function writeControlSettings({ colourSafe, bindings }: ControlSettings): void {
  writeStorageItem("persistent", storageKey, JSON.stringify({ colourSafe, bindings }));
}

const letters: Bindings = { KeyA: "ArrowLeft", KeyD: "ArrowRight", KeyW: "ArrowUp", KeyS: "ArrowDown" };

/** What the key with this code does. Arrows and Space always work; the letters do until they are given away. */
export function findControl(bindings: Bindings, code: string): Control | undefined {
  return bindings[code] ?? letters[code] ?? Control.options.find((control) => control === code);
}

const bindable = /^(Key(?![QE])[A-Z]|Space|Arrow(Left|Right|Up|Down))$/;

/** Gives a control a key of its own, in place of the one that it had; other keys than these change nothing. */
export function bindKey(bindings: Bindings, control: Control, code: string): Bindings {
  if (!bindable.test(code)) return bindings;
  const others = Object.entries(bindings).filter(([, bound]) => bound !== control);
  return { ...Object.fromEntries(others), [code]: control };
}

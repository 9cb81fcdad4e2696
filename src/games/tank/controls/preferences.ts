import type { Core } from "../../../core/core";
import { FeatureState } from "../../../core/feature-state";
import {
  bindKey,
  type Control,
  type ControlSettings,
  readControlSettings,
  writeControlSettings,
} from "./control-settings";

interface ControlPreferences extends ControlSettings {
  /** Waits for the key that is to do this from now on. */
  rebinding: Control | undefined;
}

/** How the person plays, as this browser remembers it. */
export const controlPreferences = new FeatureState<ControlPreferences>(() => ({
  ...readControlSettings(),
  rebinding: undefined,
}));

export function changeControls(core: Core, change: Partial<ControlSettings>): void {
  controlPreferences.patch(core, change);
  writeControlSettings(controlPreferences.get(core));
}

/** Takes the key for the control that waits for one; any other key than those that can be bound ends the wait. */
export function rebindControl(core: Core, code: string): void {
  const { bindings, rebinding } = controlPreferences.get(core);
  controlPreferences.patch(core, { rebinding: undefined });
  if (rebinding) changeControls(core, { bindings: bindKey(bindings, rebinding, code) });
}

import type { Core } from "../../../core/core";
import { FeatureState } from "../../../core/feature-state";
import { readStorageItem, writeStorageItem } from "../../../lib/storage";
import { TankSound } from "./TankSound";

const storageKey = "ondrel:tank-sound";

/** What is heard of the battle. The volume lasts as long as the dialog. */
export const tankSound = new FeatureState(() => ({
  player: new TankSound(),
  isOn: readStorageItem("persistent", storageKey) !== "off",
  volume: 0.35,
}));

function rememberSwitch(core: Core): void {
  writeStorageItem("persistent", storageKey, tankSound.get(core).isOn ? "on" : "off");
}

/** Call it within a press: browsers are silent until then. */
export function switchSound(core: Core): void {
  const { player, isOn } = tankSound.get(core);
  if (isOn) player.pause();
  else void player.start();
  tankSound.patch(core, { isOn: !isOn });
  rememberSwitch(core);
}

export function setVolume(core: Core, volume: number): void {
  tankSound.get(core).player.setVolume(volume);
  tankSound.patch(core, { volume });
}

/** Lets the battle be heard while somebody is at the page, until the returned function is called. */
export function startSound(core: Core): () => void {
  const life = new AbortController();
  const { player } = tankSound.get(core);
  const play = () => {
    if (document.hidden) player.pause();
    else if (tankSound.get(core).isOn) void player.start();
  };
  rememberSwitch(core);
  for (const event of ["pointerdown", "keydown"]) {
    document.addEventListener(event, play, { capture: true, signal: life.signal });
  }
  document.addEventListener("visibilitychange", play, { signal: life.signal });
  addEventListener("focus", play, { signal: life.signal });
  addEventListener("blur", () => player.pause(), { signal: life.signal });
  return () => {
    life.abort();
    player.close();
    tankSound.reset(core);
  };
}

/*
 * Switches the sound of the game on and off and sets its volume. Both values live in the shared
 * state of the sound, so the button and the slider only show it and pass changes on.
 */
import "./SoundControls.css";
import { useCore } from "../../../core/context";
import { useFeatureState } from "../../../core/feature-state";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { setVolume, switchSound, tankSound } from "../sound/sound";

export function SoundControls() {
  const core = useCore();
  const t = useTranslate();
  const isOn = useFeatureState(tankSound, (sound) => sound.isOn);
  const volume = useFeatureState(tankSound, (sound) => sound.volume);
  // The button's label names what a click will do, while its visible text tells how things are
  // now. The slider runs from 0 to 1 in steps of 0.05.
  return (
    <div className="tank-sound">
      <Button
        small
        kind="quiet"
        icon="headset"
        aria-label={isOn ? t("게임 소리 끄기") : t("게임 소리 켜기")}
        aria-pressed={isOn}
        onClick={() => switchSound(core)}
      >
        <span>{isOn ? t("소리 켜짐") : t("소리 꺼짐")}</span>
      </Button>
      <input
        type="range"
        className="tank-volume"
        aria-label={t("게임 음량")}
        min="0"
        max="1"
        step="0.05"
        value={volume}
        onChange={(event) => setVolume(core, event.target.valueAsNumber)}
      />
    </div>
  );
}

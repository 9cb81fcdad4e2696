/*
 * Puts the sample sections on one page under a bar of selects, one for each setting. The settings
 * are held here, and the chosen language reaches the samples through the provider around them.
 */
import "./Kit.css";
import { LanguageProvider } from "../../language/LanguageProvider";
import { TooltipLayer } from "../TooltipLayer";
import { ControlSamples } from "./ControlSamples";
import { FieldSamples } from "./FieldSamples";
import { FoundationSamples } from "./FoundationSamples";
import { LayerSamples } from "./LayerSamples";
import { ListSamples } from "./ListSamples";
import { type SettingName, settingChoices, useSettings } from "./settings";

/** Every widget in its states, for the eye. */
export function Kit() {
  const [settings, setSettings] = useSettings();
  // Object.keys gives plain strings, hence the cast. A setting added to settingChoices gets its
  // select without a change here.
  const names = Object.keys(settingChoices) as SettingName[];
  // A change copies the other settings and replaces one by its computed name. The options have no
  // value of their own, so the text they show is what gets stored.
  return (
    <LanguageProvider language={settings.language}>
      <main className="kit">
        <h1 className="visually-hidden">Interface kit</h1>
        <div className="kit-bar">
          {names.map((name) => (
            <label key={name}>
              {name}
              <select
                value={settings[name]}
                onChange={(event) => setSettings({ ...settings, [name]: event.target.value })}
              >
                {settingChoices[name].map((choice) => (
                  <option key={choice}>{choice}</option>
                ))}
              </select>
            </label>
          ))}
        </div>
        <ControlSamples />
        <FieldSamples />
        <ListSamples />
        <LayerSamples />
        <FoundationSamples />
        <TooltipLayer />
      </main>
    </LanguageProvider>
  );
}

/*
 * Keeps the display settings in React state, read from the address when the component first
 * mounts. After each change an effect copies them to the root element and back into the address,
 * so a reload starts with the same choices.
 */
import { useEffect, useState } from "react";

/** What the page can be seen in; each is an attribute of the root element and a parameter of the address. */
export const settingChoices = {
  theme: ["system", "light", "dark"],
  density: ["comfortable", "compact"],
  fontSize: ["medium", "small", "large"],
  highContrast: ["false", "true"],
  reduceMotion: ["false", "true"],
  language: ["ko", "en"],
} as const;

export type SettingName = keyof typeof settingChoices;
export type Settings = { readonly [Name in SettingName]: (typeof settingChoices)[Name][number] };

function read<Choice extends string>(name: SettingName, choices: readonly [Choice, ...Choice[]]): Choice {
  const value = new URLSearchParams(location.search).get(name);
  // A missing or unknown value falls back to the first choice, so density=wide reads as
  // "comfortable"; the order of each list therefore sets the default.
  return choices.find((choice) => choice === value) ?? choices[0];
}

export function useSettings() {
  const [settings, setSettings] = useState<Settings>(() => ({
    theme: read("theme", settingChoices.theme),
    density: read("density", settingChoices.density),
    fontSize: read("fontSize", settingChoices.fontSize),
    highContrast: read("highContrast", settingChoices.highContrast),
    reduceMotion: read("reduceMotion", settingChoices.reduceMotion),
    language: read("language", settingChoices.language),
  }));
  useEffect(() => {
    const { language, ...attributes } = settings;
    Object.assign(document.documentElement.dataset, attributes);
    document.documentElement.lang = language;
    // Replaces the whole query, keeps the hash and adds no history entry.
    history.replaceState(null, "", `?${new URLSearchParams(settings)}${location.hash}`);
  }, [settings]);
  return [settings, setSettings] as const;
}

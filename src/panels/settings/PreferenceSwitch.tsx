/*
 * Ties one boolean preference to a switch row, which shows the value under `name` and writes
 * changes back through usePreferenceFields. Titles come in untranslated and are translated here.
 */
import type { Preferences } from "../../contracts/account";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { SwitchRow } from "../../ui/SwitchRow";
import { usePreferenceFields } from "./settings-fields";

/**
 * Maps each boolean preference to its own name and the others to never; indexing then leaves a
 * union of the names. `showEmail` stays, while `sidebarSort`, which holds a text, drops out.
 */
type Switchable = {
  [Name in keyof Preferences]: Preferences[Name] extends boolean ? Name : never;
}[keyof Preferences];

interface PreferenceSwitchProps {
  name: Switchable;
  title: KnownText;
  description: KnownText;
  onTurnOn?: () => void;
}

/** A preference that is on or off. */
export function PreferenceSwitch({ name, title, description, onTurnOn }: PreferenceSwitchProps) {
  const t = useTranslate();
  const [preferences, change] = usePreferenceFields();
  return (
    <SwitchRow
      title={t(title)}
      description={t(description)}
      checked={preferences[name]}
      onChange={(checked) => {
        change({ [name]: checked });
        // Runs after the change has been passed on, and not on turning off.
        if (checked) onTurnOn?.();
      }}
    />
  );
}

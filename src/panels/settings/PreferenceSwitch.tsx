import type { Preferences } from "../../contracts/account";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { SwitchRow } from "../../ui/SwitchRow";
import type { PreferenceSectionProps } from "./props";

type Switchable = {
  [Name in keyof Preferences]: Preferences[Name] extends boolean ? Name : never;
}[keyof Preferences];

interface PreferenceSwitchProps extends PreferenceSectionProps {
  name: Switchable;
  title: KnownText;
  description: KnownText;
}

/** A preference that is on or off. */
export function PreferenceSwitch({ name, title, description, preferences, onChange }: PreferenceSwitchProps) {
  const t = useTranslate();
  return (
    <SwitchRow
      title={t(title)}
      description={t(description)}
      checked={preferences[name]}
      onChange={(checked) => onChange({ [name]: checked })}
    />
  );
}

import type { Preferences } from "../../contracts/account";
import { translate } from "../../language/translate";
import { SwitchRow } from "../../ui/SwitchRow";
import type { PreferenceSectionProps } from "./props";

type Switchable = {
  [Name in keyof Preferences]: Preferences[Name] extends boolean ? Name : never;
}[keyof Preferences];

interface PreferenceSwitchProps extends PreferenceSectionProps {
  name: Switchable;
  title: string;
  description: string;
}

/** A preference that is on or off. */
export function PreferenceSwitch({
  name,
  title,
  description,
  preferences,
  language,
  onChange,
}: PreferenceSwitchProps) {
  return (
    <SwitchRow
      title={translate(language, title)}
      description={translate(language, description)}
      checked={preferences[name]}
      onChange={(checked) => onChange({ [name]: checked })}
    />
  );
}

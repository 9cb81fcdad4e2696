import { createContext, useContext, useState } from "react";
import type { Me, Preferences } from "../../contracts/account";
import { createMyPageForm, type MyPageForm } from "./my-page-form";

interface SettingsFields {
  user: Me["user"];
  form: MyPageForm;
  change: (fields: Partial<MyPageForm>) => void;
  /** Takes in what was saved without waiting for the other fields. */
  takeSaved: (me: Me) => void;
}

export const SettingsContext = createContext<SettingsFields | undefined>(undefined);

/** What stands in the settings' fields, which the person saves in one go. */
export function useSettingsFields(): SettingsFields {
  const fields = useContext(SettingsContext);
  if (fields === undefined) throw new Error("Only a section of the settings has their fields");
  return fields;
}

/** The preferences among them, and the way to change some. */
export function usePreferenceFields(): [Preferences, (change: Partial<Preferences>) => void] {
  const { form, change } = useSettingsFields();
  return [form.preferences, (fields) => change({ preferences: { ...form.preferences, ...fields } })];
}

/** The fields as they were loaded until they are changed. */
export function useMyPageForm(me: Me | undefined) {
  const [{ source, form }, setState] = useState({ source: me, form: createMyPageForm(me) });
  // A record that was saved, here or elsewhere, takes the place of what stands in the fields.
  if (me !== undefined && me !== source) setState({ source: me, form: createMyPageForm(me) });

  const change = (fields: Partial<MyPageForm>) =>
    setState((state) => ({ ...state, form: { ...state.form, ...fields } }));
  return { form, change };
}

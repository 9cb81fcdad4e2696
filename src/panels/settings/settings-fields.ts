import { createContext, useContext, useState } from "react";
import type { Me, Preferences } from "../../contracts/account";
import { createMyPageForm, isMyPageFormChanged, type MyPageForm, refreshMyPageForm } from "./my-page-form";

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
  const [state, setState] = useState(() => {
    const stored = createMyPageForm(me);
    return { record: me, stored, form: stored };
  });
  const { record, stored, form } = state;
  // A newer record: the first has just loaded, or another was saved elsewhere.
  if (me !== undefined && me !== record) setState(takeRecord(state, me));

  return {
    form,
    stored,
    isChanged: isMyPageFormChanged(form, stored),
    change: (fields: Partial<MyPageForm>) =>
      setState((now) => ({ ...now, form: { ...now.form, ...fields } })),
    /** Takes the record that came of saving these fields; whatever was changed meanwhile stays. */
    takeAnswer: (saved: Me, sent: MyPageForm) =>
      setState((now) => takeRecord({ ...now, stored: sent }, saved)),
  };
}

function takeRecord({ form, stored }: { form: MyPageForm; stored: MyPageForm }, me: Me) {
  return { record: me, stored: createMyPageForm(me), form: refreshMyPageForm(form, stored, me) };
}

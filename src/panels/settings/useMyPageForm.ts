import { useState } from "react";
import type { Me } from "../../contracts/account";
import { createMyPageForm, type MyPageForm } from "./my-page-form";

/** The settings' fields, as they were loaded until they are changed. */
export function useMyPageForm(me: Me | undefined) {
  const [{ source, form }, setState] = useState({ source: me, form: createMyPageForm(me) });
  // A record that was saved, here or elsewhere, takes the place of what stands in the fields.
  if (me !== undefined && me !== source) setState({ source: me, form: createMyPageForm(me) });

  const change = (fields: Partial<MyPageForm>) =>
    setState((state) => ({ ...state, form: { ...state.form, ...fields } }));
  return { form, change };
}

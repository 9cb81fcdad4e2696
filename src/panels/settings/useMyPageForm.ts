import { useLayoutEffect, useState } from "react";
import type { Me } from "../../contracts/account";
import { applyAppearance } from "../../ui/appearance";
import { createMyPageForm, type MyPageForm } from "./my-page-form";

/** The settings' fields. The page looks as they say while they are open, and as it was saved afterwards. */
export function useMyPageForm(me: Me | undefined) {
  const [{ source, form }, setState] = useState({ source: me, form: createMyPageForm(me) });
  // A record that was saved, here or elsewhere, takes the place of what stands in the fields.
  if (me !== undefined && me !== source) setState({ source: me, form: createMyPageForm(me) });

  const { preferences } = form;
  useLayoutEffect(() => {
    if (me === undefined) return;
    applyAppearance(preferences);
    return () => applyAppearance(me.preferences);
  }, [me, preferences]);

  const change = (fields: Partial<MyPageForm>) =>
    setState((state) => ({ ...state, form: { ...state.form, ...fields } }));
  return { form, change };
}

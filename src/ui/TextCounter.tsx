import { useLanguage } from "../language/useTranslate";
import { localeOf } from "../lib/locale";

/** How much of a text's room is used. */
export function TextCounter({ length, maxLength }: { length: number; maxLength: number | undefined }) {
  const locale = localeOf(useLanguage());
  return (
    <span className="field-counter">
      {length.toLocaleString(locale)} / {maxLength?.toLocaleString(locale)}
    </span>
  );
}

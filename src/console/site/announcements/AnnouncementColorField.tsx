/*
 * Offers one colour through two inputs, a picker and a text field, which share the same value and
 * hand on what is entered in capitals.
 */
import "./AnnouncementColorField.css";
import { useTranslate } from "../../../language/useTranslate";
import { keepCaret } from "../../../ui/keep-caret";
import { isColor } from "./announcement-form";

interface AnnouncementColorFieldProps {
  label: string;
  value: string;
  onChange: (color: string) => void;
}

/** A colour to pick or to type. */
export function AnnouncementColorField({ label, value, onChange }: AnnouncementColorFieldProps) {
  const t = useTranslate();
  // The picker needs a complete colour, so it shows black while the text is unfinished. The text
  // itself stays as typed and is marked invalid.
  return (
    <fieldset className="announcement-color">
      <legend>{label}</legend>
      <input
        type="color"
        aria-label={`${label} ${t("선택")}`}
        value={isColor(value) ? value : "#000000"}
        onChange={(event) => onChange(event.target.value.toUpperCase())}
      />
      <input
        type="text"
        aria-label={`${label} ${t("HEX 값")}`}
        aria-invalid={!isColor(value)}
        maxLength={7}
        spellCheck={false}
        value={value}
        onChange={({ target }) => {
          // Capitalising rewrites the input's value, which would throw the caret to the end; this
          // has to come before the change.
          keepCaret(target);
          onChange(target.value.toUpperCase());
        }}
      />
    </fieldset>
  );
}

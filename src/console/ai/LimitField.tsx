import { useState } from "react";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { localeOf } from "../../lib/locale";
import { Field } from "../../ui/Field";

interface LimitFieldProps {
  label: string;
  help: string;
  min: number;
  max: number;
  step?: number;
  /** How many of what is stored make one of what is shown. */
  scale?: number;
  value: number;
  onChange: (value: number) => void;
}

/** A number that the server judges. It stays as it was typed for as long as it stands for the value. */
export function LimitField({ label, help, scale = 1, value, onChange, ...input }: LimitFieldProps) {
  const t = useTranslate();
  const locale = localeOf(useLanguage());
  const [typed, setTyped] = useState("");
  const toValue = (text: string) => Math.round(Number(text) * scale);
  const [least, most] = [input.min, input.max].map((limit) =>
    limit.toLocaleString(locale, { maximumFractionDigits: 6 }),
  );
  const isOutside = value < input.min * scale || value > input.max * scale;
  const range = t(`${least}부터 ${most}까지 입력할 수 있습니다.`, `Enter a number from ${least} to ${most}.`);
  return (
    <Field label={label} help={isOutside ? <span className="console-mistake">{range}</span> : help}>
      {(control) => (
        <span className="console-number">
          <input
            {...input}
            {...control}
            type="number"
            value={toValue(typed) === value ? typed : Number((value / scale).toFixed(6))}
            onChange={(event) => {
              setTyped(event.target.value);
              onChange(toValue(event.target.value));
            }}
          />
        </span>
      )}
    </Field>
  );
}

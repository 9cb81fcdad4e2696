import "./Field.css";
import { type ReactNode, useId } from "react";

interface FieldControl {
  readonly id: string;
  readonly "aria-describedby": string | undefined;
}

interface FieldProps {
  label: string;
  /** Shown to screen readers only: the place says it already. */
  labelHidden?: boolean;
  /** Small word after the label, such as "optional". */
  note?: string | undefined;
  /** Help line under the control. */
  help?: ReactNode;
  /** At the right of the help line: a counter. */
  helpEnd?: ReactNode;
  /** Gets what ties the control to label and help. */
  children: (control: FieldControl) => ReactNode;
}

/** A label, any control, and a line of help. `TextField` and `SelectField` cover most needs. */
export function Field({ label, labelHidden = false, note, help, helpEnd, children }: FieldProps) {
  const id = useId();
  const helpId = `${id}-help`;
  return (
    <div className="field">
      <label className={labelHidden ? "visually-hidden" : "field-label"} htmlFor={id}>
        {label}
        {note && <span className="field-note">{note}</span>}
      </label>
      {children({ id, "aria-describedby": help ? helpId : undefined })}
      {(help || helpEnd) && (
        <div className="field-help">
          {help && <p id={helpId}>{help}</p>}
          {helpEnd}
        </div>
      )}
    </div>
  );
}

import type { ComponentProps } from "react";
import { CheckRow } from "../../ui/CheckRow";
import { TextField } from "../../ui/TextField";

interface SecretFieldProps
  extends Pick<
    ComponentProps<typeof TextField>,
    "label" | "help" | "placeholder" | "maxLength" | "required" | "disabled"
  > {
  value: string;
  onChange: (value: string) => void;
  /** The way to delete the stored secret, where there is one. */
  removal?: { label: string; checked: boolean; onChange: (checked: boolean) => void } | undefined;
}

/** A password or key that the server keeps and never shows: an empty field leaves it as it is. */
export function SecretField({ removal, disabled = false, ...field }: SecretFieldProps) {
  return (
    <div className="console-secret">
      <TextField
        {...field}
        type="password"
        autoComplete="new-password"
        disabled={disabled || removal?.checked}
      />
      {removal && (
        <CheckRow
          title={removal.label}
          checked={removal.checked}
          disabled={disabled}
          onToggle={() => removal.onChange(!removal.checked)}
        />
      )}
    </div>
  );
}

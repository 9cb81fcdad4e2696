import { Field } from "../../../ui/Field";

interface RedirectAddressProps {
  label: string;
  help?: string;
  address: string;
}

/** An address to copy into the settings of a provider. */
export function RedirectAddress({ label, help, address }: RedirectAddressProps) {
  return (
    <Field label={label} help={help}>
      {(control) => (
        <input
          {...control}
          readOnly
          value={address}
          onFocus={({ currentTarget }) => currentTarget.select()}
        />
      )}
    </Field>
  );
}

import "./SearchField.css";
import type { ComponentProps, ReactNode } from "react";
import { Icon } from "./Icon";
import { IconButton } from "./IconButton";

interface SearchFieldProps extends Omit<ComponentProps<"input">, "value" | "onChange" | "children"> {
  /** The accessible name; it is the placeholder too unless one is given. */
  label: string;
  value: string;
  onChange: (value: string) => void;
  /** Names the button that empties the field; without it there is none. */
  clearLabel?: string;
  /** Stands at the field's end. */
  children?: ReactNode;
}

export function SearchField({
  label,
  value,
  onChange,
  clearLabel,
  className,
  children,
  ...input
}: SearchFieldProps) {
  return (
    <div className={className ? `search-field ${className}` : "search-field"}>
      <Icon name="search" size={16} />
      <input
        type="search"
        autoComplete="off"
        placeholder={label}
        {...input}
        aria-label={label}
        value={value}
        onChange={(event) => onChange(event.target.value)}
      />
      {clearLabel && value && (
        <IconButton
          icon="close"
          label={clearLabel}
          onClick={(event) => {
            onChange("");
            event.currentTarget.parentElement?.querySelector("input")?.focus();
          }}
        />
      )}
      {children}
    </div>
  );
}

import "./SearchField.css";
import { type ComponentProps, type ReactNode, useRef } from "react";
import { Icon } from "./Icon";
import { IconButton } from "./IconButton";
import { useEarlyEnter } from "./useEarlyEnter";
import { useNextSearch } from "./useNextSearch";

interface SearchFieldProps extends Omit<ComponentProps<"input">, "value" | "onChange" | "children"> {
  /** The accessible name; the placeholder unless one is given. That one joins the name: people say what they see. */
  label: string;
  value: string;
  onChange: (value: string) => void;
  /** Names the button that empties the field; without it there is none. */
  clearLabel?: string;
  /** What the text finds is still on its way: Enter waits for it. */
  isPending?: boolean;
  /** Enter in a field with a text chooses from what it has found; only an empty one leaves the key to the form. */
  onEnter?: () => void;
  /** How many entries of a list the text leaves: screen readers are told. None while that is on its way. */
  found?: number | undefined;
  /** There are more of them than the list has yet. */
  hasMore?: boolean;
  /** Stands at the field's end. */
  children?: ReactNode;
}

export function SearchField({
  label,
  value,
  onChange,
  clearLabel,
  isPending = false,
  onEnter,
  found,
  hasMore = false,
  className,
  children,
  onKeyDown,
  placeholder = label,
  ...input
}: SearchFieldProps) {
  const holdEnter = useEarlyEnter(isPending);
  const search = useRef<HTMLDivElement>(null);
  const doneWith = useNextSearch(search, onEnter !== undefined);
  return (
    <div ref={search} className={className ? `search-field ${className}` : "search-field"}>
      <Icon name="search" size={16} />
      <input
        type="search"
        autoComplete="off"
        placeholder={placeholder}
        {...input}
        aria-label={label.includes(placeholder) ? label : `${label} · ${placeholder}`}
        data-found={value.trim() === "" || found === undefined ? undefined : `${found}${hasMore ? "+" : ""}`}
        data-awaits={onEnter && isPending}
        value={value}
        onChange={(event) => {
          doneWith.current = undefined;
          onChange(event.target.value);
        }}
        onKeyDown={(event) => {
          onKeyDown?.(event);
          const isOwn = event.key === "Enter" && !event.nativeEvent.isComposing && !event.defaultPrevented;
          if (!isOwn || value.trim() === "" || value === doneWith.current) return;
          if (holdEnter(event) || !onEnter) return;
          event.preventDefault();
          // The next name takes the place of one that cannot be chosen.
          event.currentTarget.setSelectionRange(0, value.length);
          onEnter();
        }}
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

import type { ReactNode } from "react";

interface DisclosureProps {
  /** The line that opens and closes it. */
  summary: ReactNode;
  isOpen: boolean;
  onToggle: (isOpen: boolean) => void;
  className?: string;
  /** Drawn only while it is open. */
  children: ReactNode;
}

/** A line with more behind it. */
export function Disclosure({ summary, isOpen, onToggle, className, children }: DisclosureProps) {
  return (
    <details
      className={className ? `disclosure ${className}` : "disclosure"}
      open={isOpen}
      onToggle={(event) => {
        if (event.currentTarget.open !== isOpen) onToggle(event.currentTarget.open);
      }}
    >
      <summary className="disclosure-summary">{summary}</summary>
      {isOpen && children}
    </details>
  );
}

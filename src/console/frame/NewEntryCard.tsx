import "./NewEntryCard.css";
import type { ReactNode } from "react";
import { Disclosure } from "../../ui/Disclosure";
import { Icon } from "../../ui/Icon";
import { ClosableCallout } from "./ClosableCallout";
import type { ActionReport } from "./useConsoleAction";

interface NewEntryCardProps {
  title: string;
  description: string;
  isOpen: boolean;
  onToggle: (isOpen: boolean) => void;
  /** Leaving asks, also while the card is closed. */
  isInUse: boolean;
  /** Says what could not be made. */
  action: ActionReport;
  /** The form. */
  children: ReactNode;
}

/** Stands above a list, and opens the form that puts something new into it. */
export function NewEntryCard({
  title,
  description,
  isOpen,
  onToggle,
  isInUse,
  action: { error, dismiss },
  children,
}: NewEntryCardProps) {
  const failure = error && (
    <ClosableCallout kind="danger" onClose={dismiss}>
      {error}
    </ClosableCallout>
  );
  return (
    <div className="console-new-entry" data-unsaved={isInUse || undefined}>
      <Disclosure
        summary={
          <>
            <Icon name="plus" size={16} />
            <h2>{title}</h2>
          </>
        }
        isOpen={isOpen}
        onToggle={onToggle}
      >
        <p>{description}</p>
        {children}
        {failure}
      </Disclosure>
      {/* Whoever has closed the card after the press reads it all the same. */}
      {!isOpen && failure}
    </div>
  );
}

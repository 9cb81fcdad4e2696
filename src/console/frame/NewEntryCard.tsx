import "./NewEntryCard.css";
import type { ReactNode } from "react";
import { Disclosure } from "../../ui/Disclosure";
import { Icon } from "../../ui/Icon";

interface NewEntryCardProps {
  title: string;
  description: string;
  isOpen: boolean;
  onToggle: (isOpen: boolean) => void;
  /** The form. */
  children: ReactNode;
}

/** Stands above a list, and opens the form that puts something new into it. */
export function NewEntryCard({ title, description, isOpen, onToggle, children }: NewEntryCardProps) {
  return (
    <Disclosure
      className="console-new-entry"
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
    </Disclosure>
  );
}

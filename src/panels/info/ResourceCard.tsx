import "./ResourceCard.css";
import type { ReactNode } from "react";

interface ResourceCardProps {
  /** Opens in a window of its own that learns nothing of this one. */
  href?: string | undefined;
  onPress?: (() => void) | undefined;
  children: ReactNode;
}

/** A file or a link in a list; the whole card is the target. Without one it only tells. */
export function ResourceCard({ href, onPress, children }: ResourceCardProps) {
  if (onPress) {
    return (
      <button type="button" className="resource-card" onClick={onPress}>
        {children}
      </button>
    );
  }
  if (href === undefined) return <div className="resource-card">{children}</div>;
  return (
    <a className="resource-card" href={href} target="_blank" rel="noopener noreferrer nofollow">
      {children}
    </a>
  );
}

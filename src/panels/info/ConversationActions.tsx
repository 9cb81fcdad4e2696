import "./ConversationActions.css";
import type { ReactNode } from "react";

/** A row of quick actions, each an icon over its name. */
export function ConversationActions({ children }: { children: ReactNode }) {
  return <div className="conversation-actions">{children}</div>;
}

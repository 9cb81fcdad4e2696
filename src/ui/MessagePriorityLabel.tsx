/*
 * Shows a raised priority as an icon beside a translated word.
 */
import "./MessagePriorityLabel.css";
import type { MessagePriority } from "../contracts/messages";
import { useTranslate } from "../language/useTranslate";
import { Icon } from "./Icon";

/** Names a message's raised priority; standard messages get nothing. */
export function MessagePriorityLabel({ priority }: { priority: MessagePriority }) {
  // Stands before the early return, since hooks must run in the same order on every render.
  const t = useTranslate();
  if (priority === "standard") return null;
  // Whatever else is raised gets the circle and "중요", while its class still carries its own
  // priority.
  const urgent = priority === "urgent";
  return (
    <span className={`message-priority-label priority-${priority}`}>
      <Icon name={urgent ? "alert-triangle" : "alert-circle"} size={14} />
      {t(urgent ? "긴급" : "중요")}
    </span>
  );
}

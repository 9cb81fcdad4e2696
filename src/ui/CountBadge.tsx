import "./CountBadge.css";

/** "99+" above a limit of 99; undefined for nothing to show. */
function formatCount(count: number, limit: number): string | undefined {
  if (count <= 0) return undefined;
  return count > limit ? `${limit}+` : String(count);
}

interface CountBadgeProps {
  count: number;
  /** Above it the badge shows a "+". */
  limit?: number | undefined;
  /** Mentions, unread notifications and other counts that call for attention. */
  urgent?: boolean;
  /** Read out in place of the number. */
  label?: string | undefined;
}

/** How much waits: hidden at 0. */
export function CountBadge({ count, limit = 99, urgent = false, label }: CountBadgeProps) {
  const text = formatCount(count, limit);
  if (text === undefined) return null;
  return (
    <span className={urgent ? "count-badge urgent" : "count-badge"}>
      {label === undefined ? text : <span aria-hidden="true">{text}</span>}
      {label !== undefined && <span className="visually-hidden">{label}</span>}
    </span>
  );
}

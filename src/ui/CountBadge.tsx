import "./CountBadge.css";

/** "99+" above 99; undefined for nothing to show. */
export function formatCount(count: number): string | undefined {
  if (count <= 0) return undefined;
  return count > 99 ? "99+" : String(count);
}

/** How much waits: hidden at 0. Urgent counts, such as mentions and unread notifications, call for attention. */
export function CountBadge({ count, urgent = false }: { count: number; urgent?: boolean }) {
  const text = formatCount(count);
  return text ? <span className={urgent ? "count-badge urgent" : "count-badge"}>{text}</span> : null;
}

/**
 * Shows a percentage as text and as a bar; an undefined value gives a dash and an empty bar hidden
 * from screen readers.
 */
interface ResourceGaugeProps {
  label: string;
  value: number | undefined;
  detail: string;
}

/** How much of something is in use, as a bar. */
export function ResourceGauge({ label, value, detail }: ResourceGaugeProps) {
  // Rounds to one decimal: 12.34 becomes 123.4, then 123, then 12.3.
  const shown = Math.round((value ?? 0) * 10) / 10;
  return (
    <div className="resource-gauge">
      <span>{label}</span>
      <strong>{value === undefined ? "—" : `${shown.toLocaleString()}%`}</strong>
      <progress max={100} value={shown} aria-label={label} aria-hidden={value === undefined} />
      <small>{detail}</small>
    </div>
  );
}

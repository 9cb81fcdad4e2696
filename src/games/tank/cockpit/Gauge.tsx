import type { ReactNode } from "react";

interface GaugeProps {
  /** As it stands before the bar. */
  label: string;
  /** What it measures. */
  name: string;
  value: number;
  max: number;
  /** After the bar, in place of the value. */
  figure?: string;
  className: string;
  /** Over the bar. */
  children?: ReactNode;
}

export function Gauge({ label, name, value, max, figure = String(value), className, children }: GaugeProps) {
  return (
    <div className={`tank-gauge ${className}`}>
      <span className="tank-gauge-label">{label}</span>
      <div className="tank-gauge-track">
        <meter className="visually-hidden" aria-label={name} min="0" max={max} value={value} />
        <div className="tank-gauge-bar" aria-hidden="true">
          <span style={{ width: `${Math.min(100, (100 * value) / max)}%` }} />
        </div>
        {children}
      </div>
      <span className="tank-gauge-figure">{figure}</span>
    </div>
  );
}

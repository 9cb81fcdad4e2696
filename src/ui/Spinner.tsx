import "./Spinner.css";

/** Turns while something small works; the text beside it says what. */
export function Spinner({ size = 16, className }: { size?: number; className?: string }) {
  return (
    <span
      className={className ? `spinner ${className}` : "spinner"}
      style={{ width: size, height: size }}
      aria-hidden="true"
    />
  );
}

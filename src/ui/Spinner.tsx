import "./Spinner.css";

/** Turns while something small works; the text beside it says what. */
export function Spinner({ size = 16 }: { size?: number }) {
  return <span className="spinner" style={{ width: size, height: size }} aria-hidden="true" />;
}

import "./Loading.css";

interface LoadingProps {
  text: string;
  /** The shape of what comes, in place of the bare text. */
  shape?: "people" | "cards" | "fields" | undefined;
}

const rows = ["46%", "62%", "38%", "54%", "44%"];

/** Says that something loads, but only once that takes longer than a moment. */
export function Loading({ text, shape }: LoadingProps) {
  return (
    <div className="loading" role="status">
      {shape && (
        <div className={`loading-shape loading-${shape}`} aria-hidden="true">
          {rows.map((width) => (
            <span key={width} className="loading-row">
              <span style={{ width }} />
            </span>
          ))}
        </div>
      )}
      <p className={shape ? "visually-hidden" : "loading-text"}>{text}</p>
    </div>
  );
}

import "./BrandMark.css";

interface BrandMarkProps {
  /** One to four letters. */
  letters: string;
  size?: "small" | "large";
}

/** The service's letters as its sign; the name beside it speaks for both. */
export function BrandMark({ letters, size = "small" }: BrandMarkProps) {
  return (
    <span className={`brand-mark brand-mark-${size}`} aria-hidden="true">
      {letters}
    </span>
  );
}

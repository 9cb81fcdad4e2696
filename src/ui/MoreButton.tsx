import "./MoreButton.css";
import { type Language, translate } from "../language/translate";
import { ActionButton } from "./ActionButton";

interface MoreButtonProps {
  loading: boolean;
  className?: string;
  /** "더 보기" and "불러오는 중…" unless the list says otherwise. */
  label?: string;
  busyLabel?: string;
  onMore: () => void;
  language: Language;
}

/** Stands after a list while there is another page. */
export function MoreButton({ loading, className, label, busyLabel, onMore, language }: MoreButtonProps) {
  return (
    <ActionButton
      kind="quiet"
      className={className ? `more-button ${className}` : "more-button"}
      busy={loading}
      busyLabel={busyLabel ?? translate(language, "불러오는 중…")}
      onClick={onMore}
    >
      {label ?? translate(language, "더 보기")}
    </ActionButton>
  );
}

import "./MoreButton.css";
import { useTranslate } from "../language/useTranslate";
import { ActionButton } from "./ActionButton";

interface MoreButtonProps {
  loading: boolean;
  className?: string;
  /** "더 보기" and "불러오는 중…" unless the list says otherwise. */
  label?: string;
  busyLabel?: string;
  onMore: () => void;
}

/** Stands after a list while there is another page. */
export function MoreButton({ loading, className, label, busyLabel, onMore }: MoreButtonProps) {
  const t = useTranslate();
  return (
    <ActionButton
      kind="quiet"
      className={className ? `more-button ${className}` : "more-button"}
      busy={loading}
      busyLabel={busyLabel ?? t("불러오는 중…")}
      onClick={onMore}
    >
      {label ?? t("더 보기")}
    </ActionButton>
  );
}

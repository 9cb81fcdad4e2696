import "./MoreButton.css";
import { useTranslate } from "../language/useTranslate";
import { ActionButton } from "./ActionButton";
import { LiveRegion } from "./LiveRegion";

interface MoreButtonProps {
  loading: boolean;
  className?: string;
  /** "더 보기" and "불러오는 중…" unless the list says otherwise. */
  label?: string;
  busyLabel?: string;
  /** Says that the next page could not be had: below the button it might be out of sight. */
  failure?: string | undefined;
  onMore: () => void;
}

/** Stands after a list while there is another page. */
export function MoreButton({ loading, className, label, busyLabel, failure, onMore }: MoreButtonProps) {
  const t = useTranslate();
  return (
    <>
      <ActionButton
        kind="quiet"
        icon={failure ? "alert-circle" : undefined}
        className={className ? `more-button ${className}` : "more-button"}
        busy={loading}
        busyLabel={busyLabel ?? t("불러오는 중…")}
        onClick={onMore}
      >
        {failure ? `${failure} ${t("다시 시도")}` : (label ?? t("더 보기"))}
      </ActionButton>
      <LiveRegion text={failure ?? ""} />
    </>
  );
}

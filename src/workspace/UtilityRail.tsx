import "./UtilityRail.css";
import { Place } from "../core/Place";
import { useTranslate } from "../language/useTranslate";

/** What helps with the work beside all conversations; phones do without it. */
export function UtilityRail() {
  const t = useTranslate();
  return (
    <nav className="workspace-utility-rail" aria-label={t("업무 도구")}>
      <Place name="utilityRail" />
    </nav>
  );
}

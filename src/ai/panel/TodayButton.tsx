/*
 * Switches the panel to its view of the day and looks pressed while that view shows. A second
 * press changes nothing, because the view is set and not toggled.
 */
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { openPanelView } from "./panel-state";
import { usePanelView, usePanelViews } from "./usePanelView";

export function TodayButton() {
  const t = useTranslate();
  const core = useCore();
  const isShown = usePanelView() === "today";
  const { hasBriefing, hasRecap, hasSchedules } = usePanelViews();
  // usePanelView lets "today" show under these same three features, so button and view come and go
  // together.
  if (!hasBriefing && !hasRecap && !hasSchedules) return null;
  return (
    <Button
      kind="quiet"
      small
      icon="clock"
      title={t("오늘 브리핑과 리캡")}
      aria-pressed={isShown}
      onClick={() => openPanelView(core, "today")}
    >
      {t("오늘")}
    </Button>
  );
}

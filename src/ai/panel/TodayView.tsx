import "./TodayView.css";
import { Suspense, useState } from "react";
import { useTranslate } from "../../language/useTranslate";
import { Tabs } from "../../ui/Tabs";
import { PendingView } from "./PendingView";
import { ReportCard, ScheduledTasks, TodayWork } from "./panel-parts";
import { usePanelViews } from "./usePanelView";

type Section = "briefing" | "recap" | "schedule";

/** What the day brings and has brought. It goes on behind the panel's other views. */
export function TodayView({ isShown }: { isShown: boolean }) {
  const t = useTranslate();
  const { hasBriefing, hasRecap, hasSchedules } = usePanelViews();
  const sections = [
    ...(hasBriefing ? [{ id: "briefing", label: t("오늘 브리핑") } as const] : []),
    ...(hasRecap ? [{ id: "recap", label: t("데일리 리캡") } as const] : []),
    ...(hasSchedules ? [{ id: "schedule", label: t("예약 작업") } as const] : []),
  ];
  const [chosen, setChosen] = useState<Section>();
  const section = chosen ?? sections[0]?.id;
  // What has been chosen or written in a section stays there while another one shows.
  const [left, setLeft] = useState<readonly Section[]>([]);
  if (section === undefined) return null;
  const choose = (next: Section) => {
    setChosen(next);
    setLeft([...left, section]);
  };
  const isOpened = (one: Section) => one === section || left.includes(one);
  const openSchedules = hasSchedules ? () => choose("schedule") : undefined;
  return (
    <div className="ai-today" hidden={!isShown}>
      <Tabs label={t("오늘 보기")} tabs={sections} selected={section} onSelect={choose} />
      {hasBriefing && (
        <div className="ai-today-briefing" hidden={section !== "briefing"}>
          <Suspense fallback={<PendingView />}>
            {hasRecap && <ReportCard purpose="briefing" onOpenSchedules={openSchedules} />}
            <TodayWork isActive={isShown && section === "briefing"} />
          </Suspense>
        </div>
      )}
      <Suspense fallback={<PendingView />}>
        {hasRecap && isOpened("recap") && (
          <div hidden={section !== "recap"}>
            <ReportCard purpose="recap" onOpenSchedules={openSchedules} />
          </div>
        )}
        {hasSchedules && isOpened("schedule") && (
          <div hidden={section !== "schedule"}>
            <ScheduledTasks isActive={isShown && section === "schedule"} />
          </div>
        )}
      </Suspense>
    </div>
  );
}

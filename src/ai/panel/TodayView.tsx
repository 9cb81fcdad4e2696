/*
 * Shows the briefing, the recap and the scheduled tasks of the day as tabs, as far as the site has
 * them. The section on screen is worked out on each render from the last choice and the features
 * present. A section mounts when it is first selected and is then only hidden, so its own state
 * outlives a change of tab.
 */
import "./TodayView.css";
import { Suspense, useRef, useState } from "react";
import { flushSync } from "react-dom";
import { useTranslate } from "../../language/useTranslate";
import { Tabs } from "../../ui/Tabs";
import { KeptView } from "./KeptView";
import { PendingView } from "./PendingView";
import { ReportCard, ScheduledTasks, TodayWork } from "./panel-parts";
import { usePanelViews } from "./usePanelView";

type Section = "briefing" | "recap" | "schedule";

/** What the day brings and has brought. It goes on behind the panel's other views. */
export function TodayView({ isShown }: { isShown: boolean }) {
  const t = useTranslate();
  const { hasBriefing, hasRecap, hasSchedules } = usePanelViews();
  // The order counts: the first entry is the section that shows before anything is chosen.
  const sections = [
    ...(hasBriefing ? [{ id: "briefing", label: t("오늘 브리핑") } as const] : []),
    ...(hasRecap ? [{ id: "recap", label: t("데일리 리캡") } as const] : []),
    ...(hasSchedules ? [{ id: "schedule", label: t("예약 작업") } as const] : []),
  ];
  const view = useRef<HTMLDivElement>(null);
  const [chosen, setChosen] = useState<Section>();
  // If "schedule" was chosen and that feature goes away, the first remaining tab takes over, while
  // the choice itself is kept for the feature's return. Without any section this is undefined and
  // no tabs are drawn.
  const section = (sections.find(({ id }) => id === chosen) ?? sections[0])?.id;
  // What has been chosen or written in a section stays there while another one shows, or the site does without it.
  const [opened, setOpened] = useState<readonly Section[]>([]);
  // Setting state while rendering makes React render again before it draws the children. The
  // includes check ends this after one round.
  if (section !== undefined && !opened.includes(section)) setOpened([...opened, section]);
  const isSeen = (one: Section) => isShown && one === section;
  const openSchedules = () => {
    // flushSync draws the new tab before the next statement; otherwise the query would still find
    // the tab that was selected before.
    flushSync(() => setChosen("schedule"));
    // The button is out of sight now.
    view.current?.querySelector<HTMLElement>('[aria-selected="true"]')?.focus();
  };
  const onOpenSchedules = hasSchedules ? openSchedules : undefined;
  return (
    <div ref={view} className="ai-today" hidden={!isShown}>
      {section && <Tabs label={t("오늘 보기")} tabs={sections} selected={section} onSelect={setChosen} />}
      {opened.includes("briefing") && (
        <KeptView className="ai-today-briefing" isShown={isSeen("briefing")}>
          <Suspense fallback={<PendingView />}>
            {hasRecap && <ReportCard purpose="briefing" onOpenSchedules={onOpenSchedules} />}
            <TodayWork isActive={isSeen("briefing")} />
          </Suspense>
        </KeptView>
      )}
      <Suspense fallback={<PendingView />}>
        {opened.includes("recap") && (
          <KeptView isShown={isSeen("recap")}>
            <ReportCard purpose="recap" onOpenSchedules={onOpenSchedules} />
          </KeptView>
        )}
        {opened.includes("schedule") && (
          <KeptView isShown={isSeen("schedule")}>
            <ScheduledTasks isActive={isSeen("schedule")} />
          </KeptView>
        )}
      </Suspense>
    </div>
  );
}

import type { ComponentType } from "react";
import type { AssistantTurn } from "../../contracts/ai/assistant";

interface PanelParts {
  /** What the day brings, or what it has brought. */
  ReportCard?: ComponentType<{
    purpose: "briefing" | "recap";
    onOpenSchedules: (() => void) | undefined;
  }>;
  /** The day's work and calendar; it rests while it is out of sight. */
  TodayWork?: ComponentType<{ isActive: boolean }>;
  ScheduledTasks?: ComponentType;
  Memory?: ComponentType;
  ConnectedApps?: ComponentType;
  /** Under an answer that proposes to change the calendar. */
  CalendarAction?: ComponentType<{ turn: AssistantTurn }>;
}

/** What other folders of the assistant show in its panel, as `lazyScreen`s. A part that is missing is not offered. */
export const panelParts: PanelParts = {};

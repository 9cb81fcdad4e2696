import type { ComponentType } from "react";
import type { AssistantTurn } from "../../contracts/ai/assistant";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";

interface PanelParts {
  /** What the day brings, or what it has brought. */
  ReportCard?: ComponentType<{
    purpose: "briefing" | "recap";
    onOpenSchedules: (() => void) | undefined;
  }>;
  /** The day's work and calendar; it rests while it is out of sight. */
  TodayWork?: ComponentType<{ isActive: boolean }>;
  /** It keeps what is being written while it is out of sight. */
  ScheduledTasks?: ComponentType<{ isActive: boolean }>;
  Memory?: ComponentType;
  ConnectedApps?: ComponentType;
  /** Under an answer that proposes to change the calendar. */
  CalendarAction?: ComponentType<{ turn: AssistantTurn }>;
}

/** What other folders of the assistant show in its panel, as `lazyScreen`s. A part that is missing is not offered. */
export const panelParts: PanelParts = {
  ReportCard: lazyScreen(
    () =>
      withEnglish(
        import("../today/reports/ReportCard"),
        () => import("../english"),
        () => import("../today/english"),
      ),
    (module) => module.ReportCard,
  ),
  TodayWork: lazyScreen(
    () =>
      withEnglish(
        import("../today/TodayWork"),
        () => import("../english"),
        () => import("../today/english"),
      ),
    (module) => module.TodayWork,
  ),
  ScheduledTasks: lazyScreen(
    () =>
      withEnglish(
        import("../today/schedules/ScheduledTasks"),
        () => import("../english"),
        () => import("../today/english"),
      ),
    (module) => module.ScheduledTasks,
  ),
  Memory: lazyScreen(
    () => withEnglish(import("../memory/PrivateMemory"), () => import("../memory/english")),
    (module) => module.PrivateMemory,
  ),
  ConnectedApps: lazyScreen(
    () =>
      withEnglish(
        import("../connected-apps/ConnectedApps"),
        () => import("../english"),
        () => import("../connected-apps/english"),
      ),
    (module) => module.ConnectedApps,
  ),
  CalendarAction: lazyScreen(
    () =>
      withEnglish(
        import("../today/calendar/AnswerCalendarAction"),
        () => import("../english"),
        () => import("../today/english"),
      ),
    (module) => module.AnswerCalendarAction,
  ),
};

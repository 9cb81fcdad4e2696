import { lazyScreen } from "../../lib/lazy";

// What other folders of the assistant show in its panel, each fetched when it first does.

/** What the day brings, or what it has brought. */
export const ReportCard = lazyScreen(
  () => import("../today/reports/ReportCard"),
  (module) => module.ReportCard,
);

export const TodayWork = lazyScreen(
  () => import("../today/TodayWork"),
  (module) => module.TodayWork,
);

export const ScheduledTasks = lazyScreen(
  () => import("../today/schedules/ScheduledTasks"),
  (module) => module.ScheduledTasks,
);

/** Under an answer that proposes to change the calendar. */
export const CalendarAction = lazyScreen(
  () => import("../today/calendar/AnswerCalendarAction"),
  (module) => module.AnswerCalendarAction,
);

export const PrivateMemory = lazyScreen(
  () => import("../memory/PrivateMemory"),
  (module) => module.PrivateMemory,
);

export const ConnectedApps = lazyScreen(
  () => import("../connected-apps/ConnectedApps"),
  (module) => module.ConnectedApps,
);

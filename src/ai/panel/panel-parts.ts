import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";

// What other folders of the assistant show in its panel, each fetched when it first does.

/** What the day brings, or what it has brought. */
export const ReportCard = lazyScreen(
  () =>
    withEnglish(
      import("../today/reports/ReportCard"),
      () => import("../english"),
      () => import("../today/english"),
    ),
  (module) => module.ReportCard,
);

export const TodayWork = lazyScreen(
  () =>
    withEnglish(
      import("../today/TodayWork"),
      () => import("../english"),
      () => import("../today/english"),
    ),
  (module) => module.TodayWork,
);

export const ScheduledTasks = lazyScreen(
  () =>
    withEnglish(
      import("../today/schedules/ScheduledTasks"),
      () => import("../english"),
      () => import("../today/english"),
    ),
  (module) => module.ScheduledTasks,
);

/** Under an answer that proposes to change the calendar. */
export const CalendarAction = lazyScreen(
  () =>
    withEnglish(
      import("../today/calendar/AnswerCalendarAction"),
      () => import("../english"),
      () => import("../today/english"),
    ),
  (module) => module.AnswerCalendarAction,
);

export const PrivateMemory = lazyScreen(
  () => withEnglish(import("../memory/PrivateMemory"), () => import("../memory/english")),
  (module) => module.PrivateMemory,
);

export const ConnectedApps = lazyScreen(
  () =>
    withEnglish(
      import("../connected-apps/ConnectedApps"),
      () => import("../english"),
      () => import("../connected-apps/english"),
    ),
  (module) => module.ConnectedApps,
);

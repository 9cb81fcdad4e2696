/*
 * Puts the assistant's parts together into the one object through which the server uses them: its
 * routes, its first data, a hook on answered requests and a deed. The settings route answers for
 * the person who calls, so a feature appears enabled only if the company has it on and the person
 * has the right to it. The hook starts file summaries without a request of their own, and the deed
 * queues a bad ending that runAiJob later takes up.
 */
import { LocalAiSettings } from "../../src/contracts/ai/settings";
import { route } from "../core/route";
import type { Subsystem } from "../core/subsystem";
import { adminConnectorRoutes } from "./admin-connectors";
import { questionRoutes } from "./assistant/questions";
import { seedQuestions } from "./assistant/seed";
import { connectionRoutes } from "./calendar/connections";
import { operationRoutes } from "./calendar/operations";
import { connectorRoutes } from "./connectors";
import { fileSummaryRoutes, summarizeNewFiles } from "./file-summaries";
import { failNextAiJob } from "./jobs";
import { memoryRoutes } from "./memories";
import { selectionRoutes } from "./selection";
import { aiSettingsFor } from "./settings";
import { briefingRoutes } from "./today/briefing";
import { meetingPrepRoutes } from "./today/meeting-prep";
import { reportRoutes } from "./today/reports";
import { scheduleRoutes } from "./today/schedules";
import { seedToday } from "./today/seed";
import { writingRoutes } from "./writing";

/** The assistant. No model stands behind it: it answers with what is stored here. */
export const ai: Subsystem = {
  routes: [
    route("GET", "/local-ai/settings", (call) =>
      call.answer(LocalAiSettings, aiSettingsFor(call.company, call.user)),
    ),
    ...questionRoutes,
    ...connectorRoutes,
    ...connectionRoutes,
    ...adminConnectorRoutes,
    ...operationRoutes,
    ...briefingRoutes,
    ...reportRoutes,
    ...scheduleRoutes,
    ...meetingPrepRoutes,
    ...memoryRoutes,
    ...writingRoutes,
    ...fileSummaryRoutes,
    ...selectionRoutes,
  ],
  seed(company) {
    seedQuestions(company);
    seedToday(company);
  },
  onRequest: summarizeNewFiles,
  deeds: { "fail-next-ai-job": failNextAiJob },
};

import { LocalAiSettings } from "../../src/contracts/ai/settings";
import { route } from "../core/route";
import type { Subsystem } from "../core/subsystem";
import { questionRoutes } from "./assistant/questions";
import { seedQuestions } from "./assistant/seed";
import { calendarRoutes } from "./calendars";
import { connectorRoutes } from "./connectors";
import { aiSettings } from "./settings";

/** The assistant. No model stands behind it: it answers with what is stored here. */
export const ai: Subsystem = {
  routes: [
    route("GET", "/local-ai/settings", (call) => call.answer(LocalAiSettings, aiSettings)),
    ...questionRoutes,
    ...connectorRoutes,
    ...calendarRoutes,
  ],
  seed: seedQuestions,
};

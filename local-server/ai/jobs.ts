import * as z from "zod/mini";
import type { AiJobStatus } from "../../src/contracts/ai/jobs";
import type { Company, Person } from "../core/company";
import { ownState } from "../core/own-state";
import { deed } from "../core/subsystem";
import { isAssistantOn } from "./settings";

/** How the person's next jobs are to end, when they are not to succeed. */
const mishapsOf = ownState((_: Person): ("failed" | "blocked_quota")[] => []);

/** Makes a person's next job end badly. */
export const failNextAiJob = deed(
  z.object({ status: z._default(z.enum(["failed", "blocked_quota"]), "failed") }),
  (_, person, { status }) => mishapsOf(person).push(status),
);

/** Goes the way of the jobs that a model works on. */
export function runAiJob(
  company: Company,
  person: Person,
  follow: (status: AiJobStatus, errorCode: string | null) => void,
): void {
  follow("queued", null);
  company.inBackground(async () => {
    await company.pause(1500);
    follow("running", null);
    await company.pause(3500);
    const mishap = mishapsOf(person).shift();
    if (!isAssistantOn(company)) follow("cancelled", "AI_SWITCHED_OFF");
    else if (mishap) follow(mishap, mishap === "failed" ? "MODEL_UNAVAILABLE" : "AI_QUOTA_EXCEEDED");
    else follow("succeeded", null);
  });
}

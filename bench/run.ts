/*
 * Builds the client, sets one stage and runs the measurements on it one after another, then prints
 * their rows as a single table. They share one browser and one server, so what a measurement adds
 * to the company is still there for those after it, and their order matters.
 */
import buildClient from "../e2e/support/build-client";
import { measureBattlefield } from "./battlefield";
import { measureCalls } from "./calls";
import { measureCompany } from "./company";
import { measureConsole } from "./console";
import { measureDownloads } from "./downloads";
import { measureEndurance } from "./endurance";
import { measureEvents } from "./events";
import { measureMail } from "./mail";
import { measureOpening } from "./opening";
import { measureScrolling } from "./scrolling";
import { setStage } from "./stage";
import { drawTable, type Row } from "./table";

const measurements = [
  measureDownloads,
  measureOpening,
  measureMail,
  measureEvents,
  measureScrolling,
  measureBattlefield,
  measureCalls,
  measureEndurance,
  // Fills the company with people, whom the others should not carry along.
  measureCompany,
  measureConsole,
];

console.log("Measuring takes about six minutes; other work on this machine makes times longer.");
const removeClient = await buildClient();
const stage = await setStage(process.env.PELLORA_CLIENT ?? "dist");
try {
  const rows: Row[] = [];
  for (const measure of measurements) rows.push(...(await measure(stage)));
  console.log(`\n${drawTable(rows)}`);
  // Comes after the table, so the figures can be read even when the run fails. A row over its
  // budget does not throw.
  if (stage.server.faults.length > 0) throw new Error(`The client made mistakes:\n${stage.server.faults}`);
} finally {
  await stage.close();
  removeClient?.();
}

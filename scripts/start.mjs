import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { giveUp, prepare } from "./prepare.mjs";

prepare();

const port = Number(process.env.PORT ?? 4173);
// The Android app offers this server first.
process.env.VITE_DEFAULT_SERVER_URL ??= `https://127.0.0.1:${port}`;

const { build } = await import("vite");
const { serve } = await import("./serve.mjs");

// Each start serves a client of its own, whatever is built beside it.
const clientDirectory = mkdtempSync(join(tmpdir(), "pellora-start-"));
process.once("exit", () => rmSync(clientDirectory, { recursive: true }));
for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"]) process.once(signal, () => process.exit());

try {
  await build({ logLevel: "warn", build: { outDir: clientDirectory, emptyOutDir: true } });
} catch (error) {
  giveUp(`${error.message}\nThe client could not be built; the lines above say why.`);
}
const { url, shell } = await serve({ port, clientDirectory });
// The Android app talks to servers over https alone.
console.log(`Pellora runs at ${shell === "android" ? url.replace("http:", "https:") : url}`);

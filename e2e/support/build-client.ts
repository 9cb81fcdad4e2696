import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { build } from "vite";

/** Builds the client once for all journeys of a run, beside other runs; `PELLORA_CLIENT` names a finished build. */
export default async function buildClient(): Promise<(() => void) | undefined> {
  if (process.env.PELLORA_CLIENT) return undefined;
  const directory = mkdtempSync(join(tmpdir(), "pellora-client-"));
  await build({ logLevel: "warn", build: { outDir: directory, emptyOutDir: true } });
  process.env.PELLORA_CLIENT = directory;
  return () => rmSync(directory, { recursive: true });
}

import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { build } from "vite";

/** Builds the client once for all journeys of a run, beside other runs; `PELLORA_CLIENT` names a finished build. */
export default async function buildClient(): Promise<(() => void) | undefined> {
  if (process.env.PELLORA_CLIENT) return undefined;
  const directory = mkdtempSync(join(tmpdir(), "pellora-client-"));
  const { NODE_ENV } = process.env;
  // For tests React would be built as for its developers: slower, and with every effect run twice.
  process.env.NODE_ENV = "production";
  await build({ logLevel: "warn", build: { outDir: directory, emptyOutDir: true } });
  process.env.NODE_ENV = NODE_ENV;
  process.env.PELLORA_CLIENT = directory;
  return () => rmSync(directory, { recursive: true });
}

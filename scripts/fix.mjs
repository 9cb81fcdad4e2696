/*
 * Lets Biome write its fixes once the preparation is done.
 */
import { spawnSync } from "node:child_process";
import { resolve } from "node:path";
import { prepare } from "./prepare.mjs";

prepare();

const { status } = spawnSync(resolve("node_modules/.bin/biome"), ["check", "--write"], {
  stdio: "inherit",
  shell: process.platform === "win32",
});
// A null status, after a signal or a failed start, becomes 1.
process.exitCode = status ?? 1;

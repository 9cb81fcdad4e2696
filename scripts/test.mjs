/*
 * Runs the project's checks and prints one line for each, with the output of those that fail.
 * Named parts go straight to vitest and end the script there. Otherwise the build, unit tests and
 * static checks run at once, and the journeys follow on the finished build. `report` adds every
 * result to the shared `totals`, which decide the exit code.
 */
import { spawn, spawnSync } from "node:child_process";
import { existsSync, mkdtempSync, readFileSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { delimiter, join, resolve } from "node:path";
import { parseArgs } from "node:util";
import { giveUp, prepare } from "./prepare.mjs";

const { values, positionals: parts } = parseArgs({
  options: { quick: { type: "boolean", default: false } },
  allowPositionals: true,
});
const isWindows = process.platform === "win32";

// This also changes to the project's root, from which the next line resolves the folder of the
// tools.
prepare();
process.env.PATH = [resolve("node_modules/.bin"), process.env.PATH].join(delimiter);
if (!values.quick) await prepareChromium();
if (parts.length > 0) {
  const projects = values.quick ? ["--project", "unit"] : [];
  const { status } = spawnSync("vitest", ["run", ...projects, ...parts], {
    stdio: "inherit",
    shell: isWindows,
  });
  // `status` is null when vitest could not start or was ended by a signal; that counts as failure.
  process.exit(status ?? 1);
}

const folder = mkdtempSync(join(tmpdir(), "pellora-test-"));
const client = join(folder, "client");
const totals = { passed: 0, failed: 0 };

/**
 * `isBuilt` is the first result: false with `--quick` and after a failed build, so the journeys
 * run only on a client that was built.
 */
const [isBuilt] = await Promise.all([
  !values.quick && check("production build", `vite build --logLevel error --outDir ${client}`),
  test("unit tests", "unit"),
  check("types of the client", "tsc -p tsconfig.json"),
  check("types of the tools", "tsc -p tsconfig.node.json"),
  check("lint and format", "biome check --colors=off"),
  check("import rules", "depcruise src local-server e2e bench"),
  check("unused code", "knip"),
]);
// Browsers need the machine for themselves, or what is only slow looks broken.
if (isBuilt) await test("journeys", "journeys");
rmSync(folder, { recursive: true });
console.log(`\n${totals.passed} passed, ${totals.failed} failed`);
process.exitCode = totals.failed === 0 ? 0 : 1;

async function prepareChromium() {
  const { tsImport } = await import("tsx/esm/api");
  const { findChromium } = await tsImport("../e2e/support/chromium.ts", import.meta.url);
  if (findChromium()) return;
  // Installing needs root on a Debian system. The file is tested first because `process.getuid`
  // does not exist on Windows.
  if (existsSync("/etc/debian_version") && process.getuid() === 0) {
    console.log("Installing Chromium …");
    const options = {
      stdio: ["ignore", "ignore", "inherit"],
      env: { ...process.env, DEBIAN_FRONTEND: "noninteractive" },
    };
    spawnSync("apt-get", ["update"], options);
    spawnSync(
      "apt-get",
      ["install", "-y", "--no-install-recommends", "chromium", "fonts-noto-color-emoji"],
      options,
    );
  }
  // Looks again, since the installation may have been skipped or have failed; its status is not
  // read.
  if (!findChromium()) {
    giveUp("The journeys need Chromium: install it, or name an installed one in the CHROMIUM setting.");
  }
}

/** Runs a command to its end; says whether it succeeded and what it printed. */
function run(command) {
  return new Promise((done) => {
    // The command is split at spaces, so no argument may contain one.
    const [program, ...options] = command.split(" ");
    const env = { ...process.env, PELLORA_CLIENT: client, NO_COLOR: "1" };
    const child = spawn(program, options, { env, shell: isWindows });
    let output = "";
    for (const stream of [child.stdout, child.stderr])
      stream.on("data", (text) => {
        output += text;
      });
    // A program that cannot start resolves as a failure instead of rejecting, so the other checks
    // still finish. A later `close` changes nothing, as a promise settles once.
    child.on("error", (error) => done({ succeeded: false, output: error.message }));
    child.on("close", (code) => done({ succeeded: code === 0, output }));
  });
}

function report(name, startedAt, { succeeded, output }, { passed, failed }) {
  totals.passed += passed;
  totals.failed += failed;
  const seconds = ((Date.now() - startedAt) / 1000).toFixed(1);
  // A plain check counts as one passed test, so the number is shown only from two on.
  if (succeeded) console.log(`✓ ${name} (${passed > 1 ? `${passed} tests, ` : ""}${seconds} s)`);
  else console.log(`✗ ${name} (${seconds} s)\n${output}`);
  return succeeded;
}

async function check(name, command) {
  const startedAt = Date.now();
  const result = await run(command);
  return report(name, startedAt, result, {
    passed: result.succeeded ? 1 : 0,
    failed: result.succeeded ? 0 : 1,
  });
}

async function test(name, project) {
  const startedAt = Date.now();
  const file = join(folder, `${project}.json`);
  const reporters = `--reporter=default --reporter=json --outputFile.json=${file}`;
  const result = await run(`vitest run --project ${project} ${reporters}`);
  // The JSON report is missing if vitest stops before writing it; both counts are then 0.
  const { numPassedTests = 0, numFailedTests = 0 } = existsSync(file)
    ? JSON.parse(readFileSync(file, "utf8"))
    : {};
  // A file that cannot even be loaded counts no failed test, and is one all the same.
  const failed = result.succeeded ? 0 : Math.max(numFailedTests, 1);
  return report(name, startedAt, result, { passed: numPassedTests, failed });
}

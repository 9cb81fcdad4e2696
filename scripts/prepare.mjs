/*
 * Checks the Node.js version and compares the installed packages with the lock file, running `npm
 * ci` only if they differ. It imports nothing but Node's own modules, so it can run before any
 * package is there.
 */
import { spawnSync } from "node:child_process";
import { existsSync, readFileSync } from "node:fs";
import { dirname, resolve } from "node:path";
import { fileURLToPath } from "node:url";

const root = resolve(dirname(fileURLToPath(import.meta.url)), "..");

/** Ends the command with one sentence that says what to do. */
export function giveUp(sentence) {
  console.error(sentence);
  process.exit(1);
}

function isNodeNewEnough() {
  const [major, minor] = process.versions.node.split(".").map(Number);
  // 20.19 and 21.0 pass, 20.18 does not.
  return major > 20 || (major === 20 && minor >= 19);
}

function readPackages(path) {
  return existsSync(path) ? JSON.parse(readFileSync(path, "utf8")).packages : {};
}

function areAllInstalled() {
  const wanted = readPackages("package-lock.json");
  const installed = readPackages("node_modules/.package-lock.json");
  // The entry `""` is the project itself. Optional packages may be absent, so they are not
  // compared; others need exactly the locked version.
  return Object.entries(wanted).every(
    ([path, { version, optional }]) => path === "" || optional || installed[path]?.version === version,
  );
}

/** Makes sure that Node.js is new enough and that every package is there, installing only what is missing. */
export function prepare() {
  // The lock file paths and `npm ci` depend on the working directory.
  process.chdir(root);
  if (!isNodeNewEnough()) {
    giveUp(`Pellora needs Node.js 20.19 or later; this is ${process.versions.node}. Install a newer one.`);
  }
  if (areAllInstalled()) return;
  console.log("Installing packages …");
  const { status } = spawnSync("npm", ["ci", "--loglevel=error"], {
    stdio: ["ignore", "ignore", "inherit"],
    shell: process.platform === "win32",
  });
  if (status !== 0) {
    giveUp("The packages could not be installed. Check the connection to the npm registry and try again.");
  }
}

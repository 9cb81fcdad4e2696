// Takes the changes that are new in the source's history into the client's changelog; its version goes with the newest.
// Afterwards give each a title that tells readers what has changed for them, in Korean, and move its own words into
// the body: what is worded already stays as it is.
import { execFileSync } from "node:child_process";
import { readFileSync, writeFileSync } from "node:fs";

const folder = new URL("../src/help/changelog/", import.meta.url);
const file = new URL("changelog.json", folder);
const git = (...options) => execFileSync("git", options, { encoding: "utf8", maxBuffer: 1e9 }).trim();

const known = new Map(JSON.parse(readFileSync(file, "utf8")).commits.map((change) => [change.id, change]));
const commits = git("log", "--date=short", "--format=%H%x1f%cd%x1f%s%x1f%b%x1e")
  .split("\x1e")
  .filter((record) => record.trim() !== "")
  .map((record) => {
    const [id, date, title, body] = record.trim().split("\x1f");
    return known.get(id) ?? { id, date, title, body: body.trim() };
  })
  // Clocks of different machines may disagree.
  .sort((one, other) => other.date.localeCompare(one.date));
const complete = git("rev-parse", "--is-shallow-repository") === "false";

const lines = commits.map((change) => `    ${JSON.stringify(change)}`).join(",\n");
writeFileSync(file, `{\n  "complete": ${complete},\n  "commits": [\n${lines}\n  ]\n}\n`);
const [newest] = commits;
const version = `${newest.date.replaceAll("-", ".")}+${newest.id.slice(0, 7)}`;
writeFileSync(
  new URL("core-version.ts", folder),
  `/** The day and the id of the newest change behind this client; \`npm run changelog\` writes it. */\nexport const coreVersion = ${JSON.stringify(version)};\n`,
);
console.log(`${commits.length} changes, version ${version}`);

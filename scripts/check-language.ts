/*
 * Compares the texts in the sources with the files that hold their English, and fails if they
 * disagree. The sources are read first, since the check for unused texts needs them. Problems are
 * collected and printed together.
 */
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import * as z from "zod";
import { SourceTexts } from "./translated-texts";

// Every Korean text that a screen passes to `translate` needs its English, and every English text needs a screen.

const folder = "src/language";
const dictionary = `${folder}/english-dictionary.json`;
const koreanOnly = `${folder}/korean-only.json`;
const additions = readdirSync(`${folder}/english`).map((name) => join(folder, "english", name));

function readJson<Record>(path: string, record: z.ZodType<Record>): Record {
  return record.parse(JSON.parse(readFileSync(path, "utf8")));
}

const source = new SourceTexts();
for (const name of readdirSync("src", { recursive: true, encoding: "utf8" })) {
  const path = join("src", name);
  // The samples of the kit's own page are for its developers.
  if (/(?<!\.test)\.tsx?$/.test(name) && !/^ui.kit/.test(name)) source.read(path, readFileSync(path, "utf8"));
}

const problems: string[] = [];
const homes = new Map<string, string>();
// The dictionary comes first, so a text repeated in an addition is reported there. Its own texts
// need not be in use.
for (const path of [dictionary, koreanOnly, ...additions]) {
  const texts =
    path === koreanOnly
      ? readJson(path, z.array(z.string()))
      : Object.keys(readJson(path, z.record(z.string(), z.string())));
  for (const text of texts) {
    const home = homes.get(text);
    if (home !== undefined) problems.push(`${path}: "${text}" stands in ${home} already.`);
    else if (path !== dictionary && !source.written.has(text))
      problems.push(`${path}: nobody uses "${text}".`);
    homes.set(text, path);
  }
}

// A text in the Korean-only list has a home too, so it is not reported as lacking English.
for (const [text, path] of source.findTranslated()) {
  if (!homes.has(text)) problems.push(`${path}: "${text}" has no English.`);
}

if (problems.length > 0) {
  console.error(problems.sort().join("\n"));
  console.error(`\nEnglish texts of src/<folder>/ stand in ${folder}/english/<folder>.json.`);
  console.error(`A text that is Korean for every reader stands in ${koreanOnly}.`);
  // Sets the code without ending the process, so the messages can still be written out.
  process.exitCode = 1;
}

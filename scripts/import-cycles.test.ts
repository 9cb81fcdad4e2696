/*
 * Follows the static imports between the client's own modules, depth first, and fails with the
 * path of each circle that it meets. Paths are relative to the working folder, so the test has to
 * run from the project's root.
 */
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { expect, test } from "vitest";

// Statements only: types cost nothing, and what `import()` names loads later.
const statements = /^(?:import|export)\s+(?!type\b)(?:[^;"]*\bfrom\s+)?"(\.[^"]+)"/gm;

/** The modules of the client that each one needs before it can run. */
function readImports(): Map<string, string[]> {
  const names = readdirSync("src", { recursive: true, encoding: "utf8" });
  const paths = new Set(names.filter((name) => /\.tsx?$/.test(name)).map((name) => join("src", name)));
  return new Map(
    [...paths].map((path) => {
      const specifiers = [...readFileSync(path, "utf8").matchAll(statements)].map(([, name = ""]) => name);
      const imported = specifiers.flatMap((specifier) => {
        // From "src/a/b.ts", "./c" gives "src/a/c". What then matches no module in `paths`, such
        // as a stylesheet, drops out.
        const base = join(path, "..", specifier);
        return [`${base}.ts`, `${base}.tsx`].find((one) => paths.has(one)) ?? [];
      });
      return [path, imported];
    }),
  );
}

test("no module waits for itself", () => {
  const imports = readImports();
  const done = new Set<string>();
  const cycles: string[] = [];
  const visit = (path: string, trail: readonly string[]) => {
    // With a trail of a, b, c, coming to b again reports "b → c → b", without the a that only led
    // there.
    if (trail.includes(path)) cycles.push([...trail.slice(trail.indexOf(path)), path].join(" → "));
    if (done.has(path) || trail.includes(path)) return;
    for (const next of imports.get(path) ?? []) visit(next, [...trail, path]);
    done.add(path);
  };
  for (const path of imports.keys()) visit(path, []);
  expect(cycles).toEqual([]);
});

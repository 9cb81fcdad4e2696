/*
 * Builds one entry with the plugin in memory, writing nothing to disk, and searches the serialised
 * result for two names, one that has to stay and one that has to go.
 */
import { build } from "vite";
import { expect, test } from "vitest";
import { dropUnusedRecords } from "./unused-records";

test("a screen downloads only the records that it uses", async () => {
  const result = await build({
    configFile: false,
    logLevel: "error",
    plugins: [dropUnusedRecords()],
    build: {
      write: false,
      minify: false,
      lib: { entry: "src/api/slash-commands.ts", formats: ["es"] },
      rolldownOptions: { external: ["zod"] },
    },
  });
  const code = JSON.stringify(result);
  expect(code).toContain("openMiniGames");
  // An empty bundle would pass this check as well, so the line before it has to hold too.
  expect(code).not.toContain("signingSecret");
});

/*
 * Bundles a made-up page that imports the contracts without using anything of them, and expects
 * none of their top-level variables in the output.
 */
import { readdirSync } from "node:fs";
import { build } from "vite";
import { expect, test } from "vitest";

test("the bundler drops every record that nobody uses", async () => {
  const files = readdirSync("src/contracts", { encoding: "utf8", recursive: true });
  // `verdict` stays out because it configures zod on import, an effect that the bundler has to
  // keep.
  const records = files.filter((file) => file.endsWith(".ts") && !/\.test|verdict/.test(file));
  const page = records.map((file) => `import "/src/contracts/${file}";`).join("\n");
  const result = await build({
    configFile: false,
    logLevel: "error",
    plugins: [
      {
        name: "page-without-records",
        resolveId: (id) => (id === "page" ? id : null),
        load: (id) => (id === "page" ? page : null),
      },
    ],
    build: { write: false, minify: false, rolldownOptions: { input: "page" } },
  });
  const [chunk] = "output" in result ? result.output : [];
  const code = Object.entries(chunk?.modules ?? {}).map(([id, module]) =>
    id.includes("/src/contracts/") ? module.code : "",
  );
  // Looks for `var` at the start of a line, which works only on output that is not minified.
  expect(code.join("").match(/^var \w+/gm)).toBeNull();
});

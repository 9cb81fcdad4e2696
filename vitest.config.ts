import { defineConfig } from "vitest/config";
import { lightMarkdownParser } from "./scripts/markdown-parser.ts";

export default defineConfig({
  test: {
    // A browser and its page keep more than one core busy.
    maxWorkers: "50%",
    projects: [
      {
        plugins: [lightMarkdownParser()],
        test: {
          name: "unit",
          include: ["src/**/*.test.{ts,tsx}", "{local-server,scripts}/**/*.test.ts"],
          environment: "node",
          setupFiles: "src/lib/test-report-error.ts",
          server: { deps: { inline: [/markdown-it/] } },
          testTimeout: 20_000,
        },
      },
      {
        test: {
          name: "journeys",
          include: ["e2e/**/*.test.ts"],
          environment: "node",
          // Journeys share what costs much to start: the browser of their worker.
          isolate: false,
          globalSetup: "e2e/support/build-client.ts",
          // Long enough for a slow and busy machine; only what is broken waits that long.
          testTimeout: 180_000,
          hookTimeout: 60_000,
          expect: { poll: { timeout: 60_000 } },
        },
      },
    ],
  },
});

import { defineConfig } from "vitest/config";
import { lightMarkdownParser } from "./scripts/markdown-parser.ts";

export default defineConfig({
  test: {
    projects: [
      {
        plugins: [lightMarkdownParser()],
        test: {
          name: "unit",
          include: ["src/**/*.test.{ts,tsx}", "{local-server,scripts}/**/*.test.ts"],
          environment: "node",
          server: { deps: { inline: [/markdown-it/] } },
          testTimeout: 20_000,
        },
      },
      {
        test: {
          name: "journeys",
          include: ["e2e/**/*.test.ts"],
          environment: "node",
          isolate: false,
          globalSetup: "e2e/support/build-client.ts",
          testTimeout: 60_000,
          expect: { poll: { timeout: 10_000 } },
          hookTimeout: 60_000,
        },
      },
    ],
  },
});

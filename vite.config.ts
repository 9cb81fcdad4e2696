import { createHash } from "node:crypto";
import react from "@vitejs/plugin-react";
import pretendard from "pretendard/package.json" with { type: "json" };
import { defineConfig } from "vite";
import { shortFontRanges } from "./scripts/font-ranges.ts";
import { lightMarkdownParser } from "./scripts/markdown-parser.ts";
import { pagesBeside } from "./scripts/pages-beside.ts";
import { screenChunks } from "./scripts/screen-chunks.ts";

/** As long as the other files' hashes, by which servers know what they may keep for good. */
const fontRelease = createHash("sha256").update(pretendard.version).digest("hex").slice(0, 8);

/** The company's server, or the local one, that answers `/api` while the client is being developed. */
const server = process.env.PELLORA_SERVER ?? "http://127.0.0.1:4173";

const toServer = {
  target: server,
  changeOrigin: true,
  // To the company's server this page's requests come from its own client, and its cookies are this page's.
  headers: { origin: new URL(server).origin },
  cookieDomainRewrite: "",
  ws: true,
};

export default defineConfig(({ mode }) => ({
  plugins: [react(), shortFontRanges(), lightMarkdownParser(), pagesBeside()],
  build: {
    target: "es2022",
    // From here on browsers resolve `light-dark()` themselves, where it is used and not once for the whole page.
    cssTarget: ["chrome123", "edge123", "firefox120", "safari17.5"],
    // These browsers preload modules by themselves.
    modulePreload: { polyfill: false },
    assetsInlineLimit: 0,
    rolldownOptions: {
      input:
        mode === "pages" ? ["manual/index.html", "manual/all.html", "licenses/index.html"] : "index.html",
      output: {
        codeSplitting: { groups: [screenChunks()] },
        // Recovery from a failed lazy load recognises files by these names: letters, digits, "_" and "-" only.
        chunkFileNames: "assets/[name]-[hash].js",
        entryFileNames: "assets/[name]-[hash].js",
        // The font's many files change together: its release tells them apart, and their stylesheet is lighter by a kilobyte.
        assetFileNames: ({ names }) =>
          names.some((name) => name.endsWith(".woff2"))
            ? `assets/[name]-${fontRelease}[extname]`
            : "assets/[name]-[hash][extname]",
      },
    },
  },
  server: { host: "127.0.0.1", proxy: { "/api": toServer, "/switches": toServer } },
}));

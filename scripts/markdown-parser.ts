import { readdirSync } from "node:fs";
import { join } from "node:path";
import type { Plugin } from "vite";

const folder = join(import.meta.dirname, "../src/conversation/markdown/parser-parts");
const packages = readdirSync(folder).map((name) => name.replace(/\.ts$/, ""));

/** They replace signs by finer ones and look for addresses, where that is switched on. */
const unusedRules = /^\t\["(?:linkify|replacements|smartquotes)", [\w$]+\],\n/gm;

/** Builds the Markdown parser without what weighs much and does nothing here; others get the packages themselves. */
export function lightMarkdownParser(): Plugin {
  return {
    name: "light-markdown-parser",
    enforce: "pre",
    resolveId(source, importer) {
      const isParser = /[\\/]node_modules[\\/]markdown-it/.test(importer ?? "");
      return isParser && packages.includes(source) ? join(folder, `${source}.ts`) : undefined;
    },
    transform(code, id) {
      return /[\\/]markdown-it\.mjs$/.test(id)
        ? { code: code.replace(unusedRules, ""), map: null }
        : undefined;
    },
  };
}

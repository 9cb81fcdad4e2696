import { existsSync, readdirSync, readFileSync } from "node:fs";
import { join, resolve } from "node:path";
import { build, type Plugin, type Rolldown } from "vite";
import * as z from "zod/mini";

const Manifest = z.object({ name: z.string(), version: z.string(), license: z.string() });

/** Where a package keeps its licence: beside its manifest, or beside the files that it was built into. */
const licenseFolders = [".", "dist"];

/** The folder of the package that a module comes from; the build's own helpers are named after theirs. */
function packageFolderOf(module: string): string | undefined {
  const helper = /^\0(vite|rolldown)\//.exec(module)?.[1];
  if (helper) return resolve("node_modules", helper);
  return /^.*[\\/]node_modules[\\/](?:@[^\\/]+[\\/])?[^\\/]+/.exec(module)?.[0];
}

function readLicense(folder: string): string {
  const places = licenseFolders.map((name) => join(folder, name)).filter((place) => existsSync(place));
  const texts = places.flatMap((place) => {
    const files = readdirSync(place).filter((file) => /^(licen[cs]e|notice|copying)/i.test(file));
    return files.map((file) => readFileSync(join(place, file), "utf8").trim());
  });
  if (texts.length === 0) throw new Error(`${folder} comes without the text of its licence`);
  // Vite lists after its own licence those of what it was made of, which does not come along.
  return texts.join("\n\n").replace(/\n# Licenses of bundled dependencies\n.*/s, "");
}

const entities: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;", '"': "&quot;" };
const toHtml = (text: string) => text.replace(/[&<>"]/g, (character) => entities[character] ?? character);

function drawPackage(folder: string): string {
  const { name, version, license } = Manifest.parse(
    JSON.parse(readFileSync(join(folder, "package.json"), "utf8")),
  );
  return `<details>
<summary>${toHtml(name)} <span>${toHtml(version)} · ${toHtml(license)}</span></summary>
<pre>${toHtml(readLicense(folder))}</pre>
</details>`;
}

/** The files that a build was made of. */
function listSources(bundle: Rolldown.OutputBundle): string[] {
  return Object.values(bundle).flatMap((output) =>
    output.type === "chunk" ? output.moduleIds : output.originalFileNames.map((name) => resolve(name)),
  );
}

/** Writes the licences of every package in the client, and in the pages beside it, into the page that tells them. */
function licensesPage(client: Rolldown.OutputBundle): Plugin {
  return {
    name: "licenses-page",
    transformIndexHtml: {
      order: "post",
      handler(html, { path, bundle = {} }) {
        if (path !== "/licenses/index.html") return html;
        const sources = [client, bundle].flatMap(listSources);
        const folders = [...new Set(sources.flatMap((source) => packageFolderOf(source) ?? []))];
        return html.replace("<!-- packages -->", () => folders.toSorted().map(drawPackage).join("\n"));
      },
    },
  };
}

/** Builds the pages beside the client after it and apart: whatever they shared, the client would start with more files. */
export function pagesBeside(): Plugin {
  return {
    name: "pages-beside",
    apply: (_, { command, mode }) => command === "build" && mode !== "pages",
    async writeBundle({ dir }, bundle) {
      await build({
        mode: "pages",
        logLevel: "warn",
        plugins: [licensesPage(bundle)],
        build: { outDir: dir, emptyOutDir: false, copyPublicDir: false },
      });
    },
  };
}
